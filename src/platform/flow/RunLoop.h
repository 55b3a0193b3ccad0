#pragma once

#include <atomic>
#include <chrono>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/flow/EventDispatcher.h"

// Runs everything in turn on one thread, 60 frames a second, or as many as a screen of about that rate. In each frame:
// clock, input in order of arrival, due timers and service answers, real-time tweens and delayed calls, frame events,
// drawing. By hand, time moves only when the test moves it. It also sends what concerns the program as a whole.
class RunLoop : public EventDispatcher {
public:
    static constexpr int FRAMES_PER_SECOND = 60;
    static constexpr std::chrono::microseconds FRAME_TIME{1'000'000 / FRAMES_PER_SECOND};

    static inline const EventType ENTER_FRAME{"enterFrame"};  // once in each frame, drawn or not
    static inline const EventType INVOKE{"invoke"};           // its data is the list of arguments
    static inline const EventType RESIZE{"resize"};
    static inline const EventType ACTIVATE{"activate"};
    static inline const EventType DEACTIVATE{"deactivate"};

    static RunLoop& instance();

    // Tells, in the first frame, with what the program was started and how large it is seen.
    void launch(std::vector<std::string> arguments);

    void run();  // until `exit`, at the speed of a real clock
    void exit(int code = 0);
    int exitCode() const { return _exitCode; }
    bool isExiting() const { return _isExiting; }

    void advanceFrame();  // one frame, at once
    void advanceFrames(int count);
    void advanceMilliseconds(std::int64_t milliseconds);
    std::int64_t frame() const { return _frame; }  // frames since the start

    // Timers run from 1 ms up. After a gap a repeating one fires once. The number cancels it.
    int setTimer(Owner& owner, std::int64_t milliseconds, std::function<void()> function, bool repeating = false);
    void cancelTimer(int timer);

    // For services that answer by callback: the answer comes in the next frame, never inside the call that asked.
    void later(Owner& owner, std::function<void()> answer);
    // The same for an answer that takes work, which is done beside the game. Time that is moved by hand waits for it in
    // the next frame, so that one script always has one result.
    void later(Owner& owner, std::function<void()> work, std::function<void()> answer);

    void pressKey(int code);  // see KeyEvent

    // Input for the next frame, from the window or from a test; both take the same path.
    void post(std::function<void()> input);

    // What the window does in each frame: it posts what has arrived, and draws.
    std::function<void()> pollInput;
    std::function<void()> draw;
    // How long a frame lasts that has taken so much time until it was drawn; the window keeps in step with its screen.
    std::function<std::chrono::microseconds(std::chrono::microseconds taken)> frameTime;

private:
    struct Timer {
        int number;
        std::int64_t due;  // milliseconds since the start
        std::int64_t every;
        Ref<Owner> owner;
        std::function<void()> function;
    };
    struct Answer {
        Ref<Owner> owner;
        std::function<void()> function;
        std::shared_ptr<std::atomic<bool>> isReady = {};  // where work has to be done first
    };

    void move(std::int64_t ticks);
    void runFrame();
    void runInput();
    void runTimers();
    void runAnswers(std::vector<Answer> answers);

    std::int64_t _ticks = 0;           // 60 to the millisecond, so 1000 to the frame
    std::int64_t _ticksIntoFrame = 0;  // since the last frame, when moved by milliseconds
    std::int64_t _frame = 0;
    std::vector<std::function<void()>> _input;
    std::vector<Timer> _timers;
    std::vector<Answer> _answers;
    int _lastTimer = 0;
    int _exitCode = 0;
    bool _isExiting = false;
    bool _isMovedByHand = true;
};
