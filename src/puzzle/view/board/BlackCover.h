#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"

// Darkens everything below it but for a bright centre.
class BlackCover : public Sprite {
public:
    // Place, size and centre in the coordinates of the container; the picture is drawn at `ratio` of the size.
    BlackCover(const Rectangle& area, double radius, Point centre, double ratio, double alpha);

    void show();  // for a second, then it fades and leaves

private:
    Image _image;
    TweenPtr _fade;
};
