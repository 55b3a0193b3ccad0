#pragma once

#include <cstdint>
#include <functional>

#include "platform/Owner.h"

// Runs everything in turn on one thread, 60 frames a second. In each frame: clock, input in order of arrival, due timers
// and service answers, real-time tweens and delayed calls, frame events, drawing. By hand, time moves only when the test
// moves it.
class RunLoop {
public:
    static constexpr int FRAMES_PER_SECOND = 60;

    static RunLoop& instance();

    void run();             // until `exit`, at the speed of a real clock
    void exit(int code = 0);
    int exitCode() const;
    bool isExiting() const;

    void advanceFrame();  // one frame, at once
    void advanceFrames(int count);
    void advanceMilliseconds(std::int64_t milliseconds);
    std::int64_t frame() const;  // frames since the start

    // Timers run from 1 ms up. After a gap a repeating one fires once. The number cancels it.
    int setTimer(Owner& owner, std::int64_t milliseconds, std::function<void()> function, bool repeating = false);
    void cancelTimer(int timer);

    // For services that answer by callback: the answer comes on a later turn, never inside the call that asked.
    void later(Owner& owner, std::function<void()> answer);

    // Input for the next frame, from the window or from a test; both take the same path.
    void post(std::function<void()> input);
};
