/*
 * Joins a still image to the lending interface, as its own display object.
 */
#pragma once

#include "platform/drawing/Image.h"
#include "puzzle/view/pieces/IGameResource.h"

// A pooled still image.
class ImageResource : public Image, public IGameResource {
public:
    using Image::Image;
    DisplayObject& display() override { return *this; }
};
