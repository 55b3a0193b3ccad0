#pragma once

#include "puzzle/view/pieces/FrameAnimationResource.h"

// One of the arrows that run up a column whose pieces fall upward.
class GravityArrowEffect : public FrameAnimationResource {
public:
    explicit GravityArrowEffect(std::vector<TexturePtr> textures);

    void init(int column, int place);  // the place in the train, 0 in front
    void update(double yIndex);        // the row of the one in front
    void stopMotion();

private:
    int _xId = 0;
    double _rowOffset = 0;
};
