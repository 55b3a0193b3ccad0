/*
 * Drives the shared RunLoop by hand, a frame or some milliseconds at a time, and checks what runs,
 * when and in which order. Callbacks append to a log in the fixture, so one comparison covers both
 * the order and the count. The fixture is also the owner that callbacks are tied to. Loop and
 * clock are single instances, yet tests count from frame 0 and time 0, so each needs them in a
 * fresh state.
 */
#include "platform/flow/RunLoop.h"

#include <gtest/gtest.h>

#include "platform/flow/Clock.h"
#include "platform/motion/Tween.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/KeyEvent.h"

namespace {

// Stands for pictures, which need what the program has destroyed before them.
struct Picture {
    // Ends the process at once with a failing code, so a picture destroyed while the program exits
    // shows in the exit code.
    ~Picture() { std::_Exit(EXIT_FAILURE); }
};

struct RunLoopTest : testing::Test, Owner {
    RunLoop& loop = RunLoop::instance();
    std::string log;
};

TEST_F(RunLoopTest, GoesThroughAFrameInAFixedOrder) {
    // The first five are registered in the reverse of the order expected, so the log can't come
    // out right by order of registration.
    loop.addEventListener(RunLoop::ENTER_FRAME, *this, [this](const Event&) { log += "event "; });
    tween::delayedCall(*this, 0, [this] { log += "call "; });
    tween::serial({tween::waitFrames(1), tween::call(*this, [this] { log += "tween "; })})->play();
    loop.later(*this, [this] { log += "answer "; });
    loop.setTimer(*this, 1, [this] { log += "timer "; });
    loop.post([this] { log += "touch "; });
    loop.post([this] { log += "key "; });
    loop.draw = [this] { log += "draw"; };
    loop.advanceFrame();
    EXPECT_EQ(log, "touch key timer answer tween call event draw");
}

TEST_F(RunLoopTest, MovesTimeOnlyByHand) {
    const Clock& clock = Clock::instance();
    EXPECT_EQ(clock.sinceStart(), 0);
    loop.advanceFrames(3);
    // At 60 frames a second three frames take 50 ms. With 10 more the clock shows 60, short of the
    // fourth frame at 66.7, so the count stays at 3.
    EXPECT_EQ(clock.sinceStart(), 50);
    loop.advanceMilliseconds(10);
    EXPECT_EQ(clock.sinceStart(), 60);
    EXPECT_EQ(loop.frame(), 3);
    loop.advanceMilliseconds(940);
    EXPECT_EQ(clock.sinceStart(), 1000);
    EXPECT_EQ(loop.frame(), 60);
}

TEST_F(RunLoopTest, FiresTimersAndCatchesUpWithoutABurst) {
    int once = 0, often = 0;
    loop.setTimer(*this, 100, [&] { ++once; });
    const int timer = loop.setTimer(*this, 100, [&] { ++often; }, true);
    loop.advanceMilliseconds(1000);
    EXPECT_EQ(once, 1);
    EXPECT_EQ(often, 10);

    Clock::instance().moveTo(60'000);  // the program was asleep
    // The jump from 1000 to 60000 ms skips 590 periods of the timer, and none of them is made up
    // for.
    loop.advanceMilliseconds(0);
    loop.cancelTimer(timer);
    loop.advanceMilliseconds(1000);
    EXPECT_EQ(often, 10);
}

TEST_F(RunLoopTest, AnswersOnALaterTurn) {
    loop.later(*this, [this] {
        log += "a";
        loop.later(*this, [this] { log += "b"; });
    });
    EXPECT_EQ(log, "");
    loop.advanceFrame();
    EXPECT_EQ(log, "a");
    loop.advanceFrame();
    EXPECT_EQ(log, "ab");
    // Posted work runs before the answers of its frame, so this one also shows that a frame
    // doesn't take up answers asked for after it began.
    loop.post([this] { loop.later(*this, [this] { log += "c"; }); });
    loop.advanceFrame();
    EXPECT_EQ(log, "ab") << "asked in this frame, answered in the next";
    loop.advanceFrame();
    EXPECT_EQ(log, "abc");
}

TEST_F(RunLoopTest, TellsOnceWithWhatItWasStarted) {
    loop.addEventListener(RunLoop::INVOKE, *this, [this](const Event& event) {
        log += std::any_cast<std::vector<std::string>>(event.data).at(0);
    });
    loop.addEventListener(RunLoop::RESIZE, *this, [this](const Event&) { log += " size"; });
    loop.launch({"--level"});
    loop.advanceFrames(3);
    EXPECT_EQ(log, "--level size");
}

TEST_F(RunLoopTest, RunsSixtyFramesASecondUntilItIsToldToEnd) {
    loop.addEventListener(RunLoop::ENTER_FRAME, *this, [this](const Event&) {
        if (loop.frame() == 12) loop.exit(3);
    });
    const auto start = std::chrono::steady_clock::now();
    loop.run();
    // Twelve frames last 200 ms. There is no upper limit, since a busy machine may take longer.
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(195));
    EXPECT_EQ(loop.exitCode(), 3);
    EXPECT_EQ(loop.frame(), 12);
}

TEST_F(RunLoopTest, EndsOnTheBackKeyUnlessAListenerObjects) {
    const int listener = loop.addEventListener(
        KeyEvent::KEY_DOWN, *this, [](const Event& event) { dynamic_cast<const KeyEvent&>(event).preventDefault(); });
    loop.pressKey(KeyEvent::BACK);
    EXPECT_FALSE(loop.isExiting());
    loop.removeEventListener(listener);
    loop.pressKey('a');
    EXPECT_FALSE(loop.isExiting());
    loop.pressKey(KeyEvent::BACK);
    EXPECT_TRUE(loop.isExiting());
}

TEST(Clock, TellsTheLocalHour) {
    Clock& clock = Clock::instance();
    clock.setTimeZone(9 * 60);
    clock.setSinceEpoch(1417392000000);  // 2014-12-01, midnight in Greenwich
    EXPECT_EQ(clock.local().hour, 9);
    EXPECT_EQ(clock.local().weekday, 1);
    // 9:00 and 15 hours make 24:00, which is already the next day.
    RunLoop::instance().advanceMilliseconds(15 * 3600'000);
    EXPECT_EQ(clock.local().day, 2);
    EXPECT_EQ(clock.local(-1).year, 1970) << "nine hours ahead";
}

TEST_F(RunLoopTest, WhatStillWaitsWhenTheProgramEndsIsLeftAlone) {
    // The shared pointer keeps the lambda copyable, as std::function demands, and the open
    // parameter list lets it fit callbacks with and without arguments.
    const auto holdPicture = [] { return [picture = std::make_shared<Picture>()](auto&&...) {}; };
    const std::function<void()> waits[] = {
        [&] { loop.post(holdPicture()); },
        [&] { loop.later(*this, holdPicture()); },
        [&] { loop.setTimer(*this, 1, holdPicture()); },
        [&] { tween::delayedCall(*this, 0, holdPicture()); },
        [&] { tween::delay(1, tween::call(*this, holdPicture()))->play(); },
        [&] { AlertDialogs::instance().show(*this, {}, holdPicture()); },
    };
    for (const auto& wait : waits) {
        // Each case runs in a child process, so nothing stays queued here. std::exit destroys
        // static objects, and a queue that destroyed its callbacks then would reach the picture
        // and change the exit code.
        EXPECT_EXIT((wait(), std::exit(EXIT_SUCCESS)), testing::ExitedWithCode(EXIT_SUCCESS), "") << &wait - waits;
    }
}

}  // namespace
