#pragma once

#include "platform/FrameClip.h"
#include "puzzle/view/IGameResource.h"

// A pooled image with several frames.
class FrameAnimationResource : public FrameClip, public IGameResource {
public:
    using FrameClip::FrameClip;
    DisplayObject& display() override { return *this; }
};
