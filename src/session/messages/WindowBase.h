#pragma once

#include "platform/drawing/NineSliceImage.h"

// The frame of the panels over the field. All share one picture, whose corners keep their size.
class WindowBase : public NineSliceImage {
public:
    static void setTexture(TexturePtr texture) { _source = std::move(texture); }

    WindowBase() : NineSliceImage(_source, {25, 90, 10, 10}) {}

private:
    static inline TexturePtr _source;
};
