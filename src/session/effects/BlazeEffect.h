#pragma once

#include "puzzle/view/pieces/ImageResource.h"

// The flame behind a fired bill.
class BlazeEffect : public ImageResource {
public:
    explicit BlazeEffect(TexturePtr texture);

    void fly(int direction, Point from, const std::vector<Point>& path);

private:
    void face(int direction);
    void end();
};
