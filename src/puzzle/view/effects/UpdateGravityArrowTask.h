#pragma once

#include <vector>

#include "platform/motion/Tween.h"

class GravityArrowEffect;
class Sprite;

// Every few seconds a train of arrows runs up each column whose pieces fall upward.
class UpdateGravityArrowTask : public Owner {
public:
    explicit UpdateGravityArrowTask(Sprite& layer);  // on a finished board

    void execute();
    void pause();    // the train that runs reaches its end
    void unPause();  // the next one comes after a while
    void exit();

private:
    void step();

    std::vector<GravityArrowEffect*> _arrows;
    double _yIndex;  // the row of the first arrow
    bool _enableLoop = true;
    TweenPtr _train, _rest;  // they take turns
};
