#pragma once

#include "platform/drawing/FrameClip.h"
#include "puzzle/view/pieces/IGameResource.h"

// A pooled image with several frames.
class FrameAnimationResource : public FrameClip, public IGameResource {
public:
    using FrameClip::FrameClip;
    DisplayObject& display() override { return *this; }
};
