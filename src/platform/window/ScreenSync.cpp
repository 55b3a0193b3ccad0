#include "platform/window/ScreenSync.h"

#include <algorithm>

using namespace std::chrono_literals;

namespace {

constexpr ScreenSync::Time SHORT = 15'600us, LONG = 17'200us;  // by turns, in step with a screen
constexpr ScreenSync::Time LEAST_AIM = 4ms, AIM_STEP = 2ms;
constexpr int MOST_LONG = 15;  // frames in a row
constexpr int LONGEST_PAUSE = 60 * RunLoop::FRAMES_PER_SECOND;

}  // namespace

ScreenSync::Time ScreenSync::frameTime(Time taken) {
    _shownInRow = std::exchange(_isShown, false) ? _shownInRow + 1 : 0;
    if (_isWanted && _shownInRow > 0 && holdsUpGame(taken)) {
        _isWanted = false;
        _set(false);
        pause();
    }
    if (_isFollowing) return _shownInRow > 1 ? inStep(taken) : RunLoop::FRAME_TIME;  // a single picture is never held
    if (--_framesUntilNext <= 0) begin();
    return RunLoop::FRAME_TIME;
}

void ScreenSync::begin() {
    _isWanted = true;
    _isFollowing = _set(true);
    _late = 0us;
    _aim = LEAST_AIM;
    _framesSinceTurn = 0;
    _framesUntilNext = RunLoop::FRAMES_PER_SECOND;
}

// What fails again and again is tried more and more seldom.
void ScreenSync::pause() {
    _isFollowing = false;
    _framesUntilNext = _pause;
    _pause = std::min(2 * _pause, LONGEST_PAUSE);
}

bool ScreenSync::holdsUpGame(Time taken) {
    constexpr Time PATIENCE = 100ms, FORGIVEN = 500us;  // the latter in each frame
    _late = std::max(_late + (taken > LONG ? taken : -FORGIVEN), 0us);
    return _late > PATIENCE;
}

// Short frames fill the screen's queue of pictures, until it holds each frame; long ones empty it, since what is waited
// there passes between a touch and the screen. Where no turn comes, the game itself takes longer, or no screen holds it.
ScreenSync::Time ScreenSync::inStep(Time taken) {
    constexpr Time SWING = 1ms;
    const bool isLong = taken > _aim + (_isLong ? -SWING : SWING);
    ++_framesSinceTurn;
    _framesUntilTrial = std::max(_framesUntilTrial - 1, 0);
    if (isLong != _isLong) {
        _pause = std::max(_pause - _framesSinceTurn, RunLoop::FRAMES_PER_SECOND);
        _framesSinceTurn = 0;
        _isLong = isLong || tryLowerAim();
    } else if (_isLong && _framesSinceTurn > MOST_LONG) {
        aimHigher();
    } else if (_framesSinceTurn > RunLoop::FRAMES_PER_SECOND) {
        _framesSinceTurn = 0;
        pause();
    }
    return _isLong ? LONG : SHORT;
}

// Only while the frames stay long does it show whether the game takes less time again. A few may, before a refresh is missed.
bool ScreenSync::tryLowerAim() {
    constexpr int MOST_LONG_ON_TRIAL = 10;
    if (_aim == LEAST_AIM || _framesUntilTrial > 0) return false;
    _aim -= AIM_STEP;
    _framesSinceTurn = MOST_LONG - MOST_LONG_ON_TRIAL;
    return true;
}

void ScreenSync::aimHigher() {
    if (_framesUntilTrial == 0) _trialPause = std::min(2 * _trialPause, LONGEST_PAUSE);
    _framesUntilTrial = _trialPause;
    _aim += AIM_STEP;
    _isLong = false;
    _framesSinceTurn = 0;
}
