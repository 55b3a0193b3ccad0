/*
 * Turns the passing of time into frames and runs what waits for them. run() follows a steady clock
 * and the advance methods move time by hand, but both set the clock through move() and then call
 * runFrame(). Input, timers and answers wait in lists of their own; the answers are taken out
 * before input runs, so one asked for during a frame comes in a later one. Timers and answers hold
 * their owner by Ref and aren't called once it is released.
 */
#include "platform/flow/RunLoop.h"

#include <algorithm>
#include <chrono>
#include <thread>
#include <utility>

#include "platform/flow/Clock.h"
#include "platform/flow/Lasting.h"
#include "platform/flow/Worker.h"
#include "platform/motion/Tween.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/KeyEvent.h"
#include "platform/window/TextInput.h"
#include "platform/window/TouchInput.h"

namespace {

// A frame of 1000/60 ms is no whole number of milliseconds, but exactly 1000 of these ticks, so
// frames add up without rounding.
constexpr std::int64_t TICKS_IN_MILLISECOND = 60;
constexpr std::int64_t TICKS_IN_FRAME = 1000;

}  // namespace

RunLoop& RunLoop::instance() {
    static auto& loop = makeLasting<RunLoop>();
    return loop;
}

void RunLoop::launch(std::vector<std::string> arguments) {
    post([this, arguments = std::move(arguments)] {
        dispatchEventWith(INVOKE, false, arguments);
        dispatchEventWith(RESIZE);
    });
}

void RunLoop::run() {
    using namespace std::chrono;
    _isMovedByHand = false;
    if (draw) draw();  // what is there already needn't wait for the first frame
    const auto start = steady_clock::now();
    const std::int64_t ticksBefore = _ticks;
    auto next = start;
    microseconds length = FRAME_TIME;
    while (!_isExiting) {
        // A late frame is not made up by extra ones.
        next = std::max(next + length, steady_clock::now());
        std::this_thread::sleep_until(next);
        // The time at which the frame was due: waking a little late is no slow frame, whose drawing would be skipped.
        const auto elapsed = duration_cast<milliseconds>(next - start).count();
        // Counted from the start, less what has already passed, so cutting to whole milliseconds
        // doesn't add up: frames due at 16.666 and 33.332 ms move time by 960 and then 1020 ticks.
        move(ticksBefore + elapsed * TICKS_IN_MILLISECOND - _ticks);
        Clock::instance().followSystem();
        runFrame();
        if (frameTime) length = frameTime(duration_cast<microseconds>(steady_clock::now() - next));
    }
}

void RunLoop::exit(int code) {
    _exitCode = code;
    _isExiting = true;
}

void RunLoop::advanceFrame() {
    move(TICKS_IN_FRAME - _ticksIntoFrame);
    runFrame();
}

void RunLoop::advanceFrames(int count) {
    for (int i = 0; i < count; ++i) advanceFrame();
}

void RunLoop::advanceMilliseconds(std::int64_t milliseconds) {
    std::int64_t left = milliseconds * TICKS_IN_MILLISECOND;
    // Right after a frame, 40 ms are 2400 ticks: two frames run and 400 ticks stay in
    // _ticksIntoFrame, so 10 ms more complete the third.
    while (left >= TICKS_IN_FRAME - _ticksIntoFrame) {
        left -= TICKS_IN_FRAME - _ticksIntoFrame;
        advanceFrame();
    }
    move(left);
    _ticksIntoFrame += left;
}

void RunLoop::move(std::int64_t ticks) {
    _ticks += ticks;
    Clock::instance().moveTo(_ticks / TICKS_IN_MILLISECOND);
}

void RunLoop::runFrame() {
    ++_frame;
    _ticksIntoFrame = 0;
    std::vector<Answer> answers = std::exchange(_answers, {});  // those to the questions of earlier frames
    TouchInput::instance().beginFrame();
    if (pollInput) pollInput();
    runInput();
    runTimers();
    runAnswers(std::move(answers));
    TweenClock::realTime().update();
    tween::updateDelayedCalls();
    dispatchEventWith(ENTER_FRAME);
    if (draw) draw();
    // Holds the work for later back until the second frame has been drawn; further calls change
    // nothing.
    if (_frame > 1) Worker::instance().beginWithTheRest();
    freeReleased();
}

void RunLoop::pressKey(int code) {
    if (AlertDialogs::instance().takeKey(code)) return;
    if (TextInput* const input = TextInput::focused(); input && input->takeKey(code)) return;
    KeyEvent event(code);
    dispatchEvent(event);
    if (code == KeyEvent::BACK && !event.isPrevented()) exit();
}

void RunLoop::post(std::function<void()> input) {
    _input.push_back(std::move(input));
}

void RunLoop::runInput() {
    // The list is taken out first, so input posted by input waits for the next frame and can't
    // disturb this loop.
    for (const auto& input : std::exchange(_input, {})) input();
}

int RunLoop::setTimer(Owner& owner, std::int64_t milliseconds, std::function<void()> function, bool repeating) {
    // In a Timer, 0 means once, so at least 1 ms keeps a repeating timer repeating.
    const std::int64_t every = std::max<std::int64_t>(milliseconds, 1);
    const std::int64_t due = Clock::instance().sinceStart() + every;
    _timers.push_back({++_lastTimer, due, repeating ? every : 0, owner, std::move(function)});
    return _lastTimer;
}

void RunLoop::cancelTimer(int timer) {
    std::erase_if(_timers, [timer](const Timer& other) { return other.number == timer; });
}

void RunLoop::runTimers() {
    const std::int64_t now = Clock::instance().sinceStart();
    for (;;) {
        // The next one is looked for anew each time: a timer may cancel others.
        const auto next = std::ranges::min_element(_timers, {}, &Timer::due);
        if (next == _timers.end() || next->due > now) return;
        // A copy, since the function may set or cancel timers, which moves or removes the entry.
        const Timer due = *next;
        if (due.every == 0 || !due.owner) {
            _timers.erase(next);
        } else {
            // Keeps the rhythm where it can: with 100 ms, due at 1000, it is next due at 1100 if
            // now is 1050, but at 1350 if now is 1250, since 1100 has been missed.
            next->due = due.due + due.every > now ? due.due + due.every : now + due.every;
        }
        if (due.owner) due.function();
    }
}

void RunLoop::later(Owner& owner, std::function<void()> answer) {
    _answers.push_back({owner, std::move(answer)});
}

void RunLoop::later(Owner& owner, std::function<void()> work, std::function<void()> answer) {
    // Shared by the answer and the work, so the worker can set it even if the answer has been
    // moved meanwhile. It is set after the work, so whoever reads true also sees the results.
    auto isReady = std::make_shared<std::atomic<bool>>(false);
    _answers.push_back({owner, std::move(answer), isReady});
    Worker::instance().add([work = std::move(work), isReady] {
        work();
        *isReady = true;
    });
}

void RunLoop::runAnswers(std::vector<Answer> answers) {
    for (Answer& answer : answers) {
        if (answer.isReady && !*answer.isReady) {
            // In real time an unfinished answer goes back to wait for the next frame; by hand the
            // frame blocks until the worker has done all its pending work, this one included.
            if (!_isMovedByHand) {
                _answers.push_back(std::move(answer));
                continue;
            }
            Worker::instance().finish();
        }
        if (answer.owner) answer.function();
    }
}
