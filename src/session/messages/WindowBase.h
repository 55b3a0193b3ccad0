#pragma once

#include "platform/drawing/NineSliceImage.h"

// The frame of a panel over the field. Those without a picture of their own share one; its corners keep their size.
class WindowBase : public NineSliceImage {
public:
    static void setTexture(TexturePtr texture) { _source = std::move(texture); }

    explicit WindowBase(TexturePtr texture = _source) : NineSliceImage(std::move(texture), {25, 90, 10, 10}) {}

private:
    static inline TexturePtr _source;
};
