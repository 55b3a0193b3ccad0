#pragma once

#include <cstdint>

#include "platform/drawing/Geometry.h"

// The band along the bottom of a play with money, gauge and turns or seconds, as the rules and the pieces use it. This
// version is silent.
class IGameFooter {
public:
    virtual ~IGameFooter() = default;

    virtual void readyGame() {}
    virtual void onStartGame() {}
    virtual void onFinishGame() {}
    virtual void continueGame() {}

    virtual void updateInfo() {}                   // the remaining turns
    virtual void updateSecond(int /*counter*/) {}  // in frames
    virtual void updateScore(std::int64_t /*totalScore*/, bool /*bonus*/ = false) {}
    virtual void updateCondition() {}
    virtual void recoverMotion(int /*sum*/ = 0) {}  // turns or seconds won, or lost when negative
    virtual void unlockShutter() {}

    // Where energy pieces fly to, in the 640 × 960 layout.
    virtual Point position() const { return {0, 796}; }
};
