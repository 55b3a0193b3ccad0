#pragma once

#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// Darkens everything below it but for a bright center.
class BlackCover : public Sprite {
public:
    // Place, size and center in the coordinates of the container; the picture is drawn at `ratio` of the size.
    BlackCover(const Rectangle& area, double radius, Point center, double ratio, double alpha);

    // For a second, then it fades and leaves. What lies around the board and above the cover is as dark as its rim.
    void show(DisplayObject& frame);

private:
    double darkness() const { return alpha(); }
    void setDarkness(double darkness);

    Image _image;
    double _rimAlpha;
    std::shared_ptr<ColorMatrixFilter> _frameFilter = std::make_shared<ColorMatrixFilter>();
    TweenPtr _fade;
};
