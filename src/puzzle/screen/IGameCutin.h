#pragma once

#include "platform/motion/Tween.h"

// The large announcements over a play, as the rules use them. Each gives the motion that shows it, unstarted, made for
// the state of the play at that moment. This version is silent and takes as long as the real one.
class IGameCutin {
public:
    virtual ~IGameCutin() = default;

    virtual void readyGame() {}

    virtual TweenPtr showClear() { return tween::wait(2.3); }
    virtual TweenPtr showResourceEnd() { return tween::wait(2.2); }  // turns or time are used up
    virtual TweenPtr showShuffle(bool /*enableSubMessage*/ = true) { return tween::wait(1.5); }
    virtual TweenPtr showFlipCoin() { return tween::wait(1.7); }
    virtual TweenPtr showAllErase() { return tween::wait(2.1); }
    virtual TweenPtr showFirstItem(int /*itemId*/, int /*personIndex*/) { return tween::wait(2.6); }
    virtual TweenPtr showBonusMoney() { return tween::wait(1.7); }
    virtual TweenPtr showLose() { return tween::wait(2.8); }

    virtual void fireParticleEffect(int /*num*/ = 10, double /*intervalSecond*/ = 0.3) {}
};
