/*
 * Joins a drawable image to the pool's interface; `display` returns the object itself.
 */
#pragma once

#include "platform/Image.h"
#include "puzzle/view/IGameResource.h"

// A pooled still image.
class ImageResource : public Image, public IGameResource {
public:
    using Image::Image;
    DisplayObject& display() override { return *this; }
};
