#pragma once

#include <chrono>
#include <functional>
#include <utility>

#include "platform/flow/RunLoop.h"

// Keeps the frames in step with the refreshes of a screen of about 60 Hz, so that each is shown, and shown once. Where sync
// would hold up the game it goes off, and the screen takes the newest picture whenever it likes.
class ScreenSync {
public:
    using Time = std::chrono::microseconds;

    // The function switches sync on or off, and tells whether the screen may set the pace then.
    explicit ScreenSync(std::function<bool(bool isOn)> set) : _set(std::move(set)) {}

    void onShown() { _isShown = true; }
    Time frameTime(Time taken);  // see the run loop

private:
    void begin();
    void pause();
    bool holdsUpGame(Time taken);
    Time inStep(Time taken);
    bool tryLowerAim();
    void aimHigher();

    std::function<bool(bool isOn)> _set;
    bool _isShown = false;  // this frame; where nothing changes, none is
    int _shownInRow = 0;
    bool _isWanted = false;     // sync, where there is any
    bool _isFollowing = false;  // the screen sets the pace, or it is being tried
    Time _late{};               // of frames that came late
    Time _aim{};                // for a frame, with its wait for the screen
    bool _isLong = false;       // the next frame
    int _framesSinceTurn = 0;
    int _trialPause = 3 * RunLoop::FRAMES_PER_SECOND;  // before a lower aim is tried
    int _framesUntilTrial = 0;
    int _pause = RunLoop::FRAMES_PER_SECOND;
    int _framesUntilNext = _pause;  // the start waits for no screen
};
