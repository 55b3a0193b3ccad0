#include "platform/window/ScreenSync.h"

#include <algorithm>

using namespace std::chrono_literals;

namespace {

constexpr ScreenSync::Time USUAL = 1'000'000us / RunLoop::FRAMES_PER_SECOND;
constexpr ScreenSync::Time SHORTEST = 15'600us, LONGEST = 17'200us;  // in step with a screen

}  // namespace

ScreenSync::Time ScreenSync::frameTime(Time taken) {
    const bool isShown = std::exchange(_isShown, false);
    if (_isOn && isShown && holdsUpGame(taken)) {
        _isOn = false;
        _set(false);
        pause();
    }
    if (_isFollowing) return isShown ? inStep(taken) : USUAL;
    if (--_framesUntilNext <= 0) begin();
    return USUAL;
}

void ScreenSync::begin() {
    _isOn = _isFollowing = _set(true);
    _late = _held = 0us;
    _framesOutOfStep = 0;
    _framesUntilNext = RunLoop::FRAMES_PER_SECOND;  // where there is none
}

// What fails again and again is tried more and more seldom.
void ScreenSync::pause() {
    constexpr int LONGEST_PAUSE = 60 * RunLoop::FRAMES_PER_SECOND;
    _isFollowing = false;
    _framesUntilNext = _pause;
    _pause = std::min(2 * _pause, LONGEST_PAUSE);
}

bool ScreenSync::holdsUpGame(Time taken) {
    constexpr Time PATIENCE = 50ms, FORGIVEN = 100us;  // the latter in each frame
    _late = std::max(_late + (taken > LONGEST ? taken - LONGEST : -FORGIVEN), 0us);
    return _late > PATIENCE;
}

// The shortest frames fill the screen's queue of pictures, which then holds each frame. After one that was held for too
// long the next begins later, since that time passes between a touch and the screen.
ScreenSync::Time ScreenSync::inStep(Time taken) {
    constexpr Time WORK = 5ms, RISE = 1ms;
    _held = std::min(taken, _held + RISE);  // where the game itself was busy, a frame before took less
    const Time time = SHORTEST + std::max(_held - WORK, 0us);
    if (SHORTEST < time && time < LONGEST) {
        _framesOutOfStep = 0;
        _pause = std::max(_pause - 1, RunLoop::FRAMES_PER_SECOND);
    } else if (++_framesOutOfStep > RunLoop::FRAMES_PER_SECOND) {
        pause();
    }
    return std::min(time, LONGEST);
}
