#pragma once

#include "puzzle/view/pieces/FrameAnimationResource.h"

// The arrow by which a bill shows where it will fire.
class ArrowIcon : public FrameAnimationResource {
public:
    using FrameAnimationResource::FrameAnimationResource;
};
