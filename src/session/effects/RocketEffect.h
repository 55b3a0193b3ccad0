#pragma once

#include "puzzle/view/pieces/FrameAnimationResource.h"

// A fired bill on its way along a line of cells.
class RocketEffect : public FrameAnimationResource {
public:
    using FrameAnimationResource::FrameAnimationResource;

    // In degrees, 0 up, from a place through the centers of cells; back to its pool when it has left the picture.
    void fly(int direction, Point from, const std::vector<Point>& path);

private:
    void face(int direction);
    void end();
};
