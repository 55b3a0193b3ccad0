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

    explicit ScreenSync(std::function<bool(bool isOn)> set)
        : _set(std::move(set)) {}  // false where there is no sync now

    void onShown() { _isShown = true; }
    Time frameTime(Time taken);  // see the run loop

private:
    void begin();
    void pause();
    bool holdsUpGame(Time taken);
    Time inStep(Time taken);

    std::function<bool(bool isOn)> _set;
    bool _isOn = false;
    bool _isFollowing = false;  // the screen sets the pace, or it is being tried
    bool _isShown = false;      // this frame; where nothing changes, none is
    Time _late{};               // by how much the game has been held up
    Time _held{};               // for how long the screen holds each frame
    int _framesOutOfStep = 0;
    int _pause = RunLoop::FRAMES_PER_SECOND;
    int _framesUntilNext = _pause;  // the start waits for no screen
};
