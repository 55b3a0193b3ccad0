/*
 * Plays tweens on small test objects, moves the run loop on by whole frames and compares
 * positions, log letters and counts with what that time should give. A second has 60 frames, so
 * 0.1 seconds are 6 frames and a move by 60 in one second goes 1 a frame. Steps that call back
 * write letters to the fixture's log, which shows their order and whether one ran twice. The
 * easing tests at the end need no loop and ask the curves directly.
 */
#include "platform/motion/Tween.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "platform/flow/RunLoop.h"

namespace {

// An Owner, so that tweens can be tied to it and end when it is released.
struct Thing : Owner {
    double x() const { return _x; }
    void setX(double x) {
        _x = x;
        ++writes;
    }
    int score() const { return _score; }
    void setScore(int score) { _score = score; }

    int writes = 0;

private:
    double _x = 0;
    int _score = 0;
};

// Without a start the tween reads it from the object when its step begins, not when the value is
// made.
TweenValue x(double end, std::optional<double> start = {}) {
    return toValue<&Thing::x, &Thing::setX>(end, start);
}

struct TweenTest : testing::Test, Owner {
    Thing thing, other;
    std::string log;

    TweenPtr say(std::string text) {
        // The text is copied into the callback, which may run long after this call has returned.
        return tween::call(*this, [this, text] { log += text; });
    }
    static void frames(int count) { RunLoop::instance().advanceFrames(count); }
};

TEST_F(TweenTest, MovesANumberInTime) {
    const TweenPtr move = tween::to(thing, {x(60)}, 1);
    move->onComplete(*this, [this] { log += "!"; });
    // Set after the tween was made but before it plays, and still taken as the start: half way
    // from 30 to 60 is 45.
    thing.setX(30);
    move->play();
    frames(30);
    EXPECT_NEAR(thing.x(), 45, 1e-9);
    frames(29);
    EXPECT_EQ(log, "");
    frames(1);
    EXPECT_EQ(thing.x(), 60);
    EXPECT_EQ(log, "!");
    EXPECT_FALSE(move->isPlaying());
}

TEST_F(TweenTest, StandsExactlyHalfWayAfterHalfItsFrames) {
    // Lengths such as 6 / 60.0 have no exact binary form, yet the half must come out exactly, so
    // times of frames may not pile up rounding errors.
    for (const int count : {6, 20, 60, 66, 300}) {
        thing.setX(0);
        tween::to(thing, {x(12000)}, count / 60.0)->play();
        frames(count / 2);
        EXPECT_EQ(thing.x(), 6000) << count;
        // More than the half that is left, so no motion reaches into the next round.
        frames(count);
    }
}

TEST_F(TweenTest, FollowsACurve) {
    TweenValue curved = x(80, 20);
    // The bend is the middle point of a quadratic curve. After a quarter of the time the weights
    // are 9, 6 and 1 sixteenths, which gives -6.25; after half they are 1, 2 and 1 quarters, which
    // gives -5.
    curved.bend = -60;
    tween::to(thing, {curved}, 1)->play();
    frames(15);
    EXPECT_NEAR(thing.x(), (9 * 20 + 6 * -60 + 80) / 16.0, 1e-9);
    frames(15);
    EXPECT_NEAR(thing.x(), -5, 1e-9);
    frames(30);
    EXPECT_EQ(thing.x(), 80);
}

TEST_F(TweenTest, CutsWholeNumbersTowardZero) {
    tween::to(thing, {toValue<&Thing::score, &Thing::setScore>(-10)}, 0.1)->play();
    frames(1);
    // A sixth of the way to -10 is -1.67. Rounding, or cutting downward, would give -2.
    EXPECT_EQ(thing.score(), -1);
}

TEST_F(TweenTest, RunsWhatLiesAtTheStartInsideTheCall) {
    tween::serial({say("a"), tween::set(thing, {x(5)}), tween::parallel({say("b"), tween::wait(0)}), say("c")})
        ->onComplete(*this, [this] { log += "!"; })
        ->play();
    // No step takes time, so the whole series has ended before play returns, without a frame.
    EXPECT_EQ(log, "abc!");
    EXPECT_EQ(thing.x(), 5);
}

TEST_F(TweenTest, HandsLeftOverTimeOn) {
    // Ten waits of 0.01 s fill 6 frames and the move another 6. Twelve frames are enough only if
    // each step hands its unused time to the next, and the end of the series to what its callback
    // starts.
    std::vector<TweenPtr> steps(10, nullptr);
    for (TweenPtr& step : steps) step = tween::wait(0.01);
    tween::serial(steps)->onComplete(*this, [this] { tween::to(thing, {x(10)}, 0.1)->play(); })->play();
    frames(12);
    EXPECT_EQ(thing.x(), 10);

    tween::serial({tween::wait(0.01), tween::to(other, {x(60)}, 1)})->play();
    frames(1);
    // The frame lasts 16.7 ms and the wait takes 10 of them, so the move has already gone on for
    // 6.7 ms, to 0.4.
    EXPECT_NEAR(other.x(), 60 * (1 / 60.0 - 0.01), 1e-9);
}

TEST_F(TweenTest, ReadsStartsWhenAStepBegins) {
    tween::serial({tween::wait(0.1), tween::to(thing, {x(10)}, 0.1)})->play();
    thing.setX(4);
    frames(9);
    // Nine frames are 6 of waiting and half of the move, which starts from the 4 set after play:
    // half way to 10 is 7.
    EXPECT_NEAR(thing.x(), 7, 1e-9);

    tween::to(other, {x(0, 20)}, 0.1)->play();
    // A start that is given gets written by play itself, before the first frame.
    EXPECT_EQ(other.x(), 20);
}

TEST_F(TweenTest, UpdatesOnceAFrame) {
    int updates = 0;
    const auto count = [&] { ++updates; };
    tween::serial({tween::wait(0.1), tween::wait(0.2)->onUpdate(*this, count), tween::wait(0.1)})->play();
    frames(60);
    // The middle wait covers 12 frames. The frames in which the series changes steps may not count
    // twice.
    EXPECT_EQ(updates, 12);
}

TEST_F(TweenTest, RepeatsAndWaitsForFrames) {
    tween::repeat(2, tween::serial({tween::waitFrames(2), say("a")}))->play();
    frames(3);
    EXPECT_EQ(log, "a");
    frames(3);
    EXPECT_EQ(log, "aa");

    // A count of 0 repeats without end. As this round takes no time, it must give way until the
    // next frame, or play would not return: the three letters come from play and two frames.
    const TweenPtr endless = tween::repeat(0, say("b"));
    endless->play();
    frames(2);
    endless->stop();
    frames(2);
    EXPECT_EQ(log, "aabbb");
}

TEST_F(TweenTest, SkipsToTheEndInOrder) {
    const TweenPtr tween =
        tween::serial({tween::to(thing, {x(3)}, 1), say("a"),
                       tween::parallel({tween::delay(2, say("b")), tween::to(other, {x(7)}, 1)}), say("c")});
    tween->onComplete(*this, [this] { log += "!"; });
    tween->play();
    frames(5);
    // Steps that haven't begun are run too, in their order, and the delay of 2 seconds before b is
    // passed over.
    tween->skipToEnd();
    EXPECT_EQ(log, "abc!");
    EXPECT_EQ(thing.x(), 3);
    EXPECT_EQ(other.x(), 7);
    // Longer than the 3 seconds the series lasts, so a step that ran a second time would show in
    // the log.
    frames(200);
    EXPECT_EQ(log, "abc!");
}

TEST_F(TweenTest, PausesAndStops) {
    const TweenPtr move = tween::to(thing, {x(60)}, 1);
    move->onComplete(*this, [this] { log += "!"; });
    move->play();
    frames(10);
    move->pause();
    frames(10);
    EXPECT_NEAR(thing.x(), 10, 1e-9);
    move->resume();
    frames(10);
    // The ten paused frames don't count: 20 frames of motion at 1 a frame.
    EXPECT_NEAR(thing.x(), 20, 1e-9);
    move->stop();
    frames(60);
    EXPECT_NEAR(thing.x(), 20, 1e-9);
    EXPECT_EQ(log, "");
}

TEST_F(TweenTest, MayBeEndedOrPlayedAgainByItsOwnSteps) {
    TweenPtr tween;
    int rounds = 0;
    const auto again = [&] {
        // Playing from inside a step starts over and drops the rest of the current round, so b is
        // written in the third round alone.
        if (++rounds < 3) tween->play();
    };
    tween = tween::serial({say("a"), tween::wait(0.1), tween::call(*this, again), say("b")});
    tween->play();
    frames(60);
    EXPECT_EQ(log, "aaab");

    log = "";
    const auto skip = [&] { tween->skipToEnd(); };
    // The skip comes from a step in the middle of being played. The steps after it, the other
    // branch and the end must still run once each, and 70 frames outlast the wait of a second.
    tween = tween::parallel({tween::serial({tween::call(*this, skip), say("a"), tween::wait(1)}), say("b")});
    tween->onComplete(*this, [this] { log += "!"; });
    tween->play();
    frames(70);
    EXPECT_EQ(log, "ab!");

    log = "";
    // The skip inside ends this tween during play, so the pause and the second skip meet one that
    // is over and must add nothing to ab!.
    tween->play();
    tween->pause();
    tween->skipToEnd();
    tween = tween::serial({tween::wait(0.1), say("c")});
    tween->play();
    tween->pause();
    tween->play();
    frames(6);
    EXPECT_EQ(log, "ab!c") << "playing again ends a pause";
}

TEST_F(TweenTest, StopsEachSeriesThatMovesAnObject) {
    // Moves the object in a later step, but is still waiting when stopAll comes at 0.05 s. It has
    // to be stopped all the same, so a is not written.
    tween::serial({tween::wait(0.1), tween::to(thing, {x(5)}, 0.1), say("a")})->play();
    // Loses the branch that moves the stopped object. The other one goes on and the whole still
    // completes, hence c!.
    tween::parallel({tween::serial({tween::to(thing, {x(9)}, 0.1), say("b")}),
                     tween::serial({tween::to(other, {x(9)}, 0.1), say("c")})})
        ->onComplete(*this, [this] { log += "!"; })
        ->play();
    // On another clock, which stopAll must reach too. Left alone, this move would still count as
    // playing, or at 0.2 s overwrite the 1 that the last series sets by 0.15 s.
    tween::to(thing, {x(9)}, 0.2)->play(TweenClock::gameFrames());
    // A series that clears the way for its own motion goes on.
    tween::serial(
        {tween::wait(0.05), tween::call(*this, [this] { tween::stopAll(thing); }), tween::to(thing, {x(1)}, 0.1)})
        ->play();
    frames(60);
    EXPECT_EQ(TweenClock::gameFrames().playing(), 0U);
    EXPECT_EQ(log, "c!");
    EXPECT_EQ(thing.x(), 1);
    EXPECT_EQ(other.x(), 9);
}

TEST_F(TweenTest, LeavesReleasedObjectsAlone) {
    Owned<Thing> window = make<Thing>();
    int writes = 0;
    tween::parallel({tween::to(*window, {x(9)}, 0.2), tween::to(other, {x(9)}, 0.2)})->play();
    tween::call(*window, [&] { ++writes; });
    tween::delayedCall(*window, 0.1, [&] { ++writes; });
    window.reset();
    frames(20);
    EXPECT_EQ(writes, 0);
    // The half that moves a living object goes on after the other half has lost its own.
    EXPECT_EQ(other.x(), 9);
}

TEST_F(TweenTest, EndsEndlessMotionsWithTheirObjects) {
    Owned<Thing> piece = make<Thing>();
    tween::repeat(0, tween::serial({tween::to(*piece, {x(9)}, 0.2), tween::wait(1)}))->play();
    // Moves nothing, but its update callback belongs to the piece, which is enough to end it.
    tween::repeat(0, tween::wait(1))->onUpdate(*piece, [] {})->play();
    tween::repeat(0, tween::wait(1))->play();
    // Outlives the piece, as its other branch still has an object to move. With the plain wait
    // above that makes the 2 that remain.
    tween::repeat(0, tween::parallel({tween::to(*piece, {x(9)}, 0.2), tween::to(other, {x(9)}, 0.2)}))->play();
    frames(100);
    EXPECT_EQ(TweenClock::realTime().playing(), 4U);
    piece.reset();
    frames(100);
    EXPECT_EQ(TweenClock::realTime().playing(), 2U) << "those that nobody's end concerns";
}

TEST_F(TweenTest, CallsLaterAndNeverAtOnce) {
    // A delay of 0 still means the next frame, not this call.
    tween::delayedCall(*this, 0, [this] { log += "a"; });
    const int cancelled = tween::delayedCall(*this, 0, [this] { log += "b"; });
    tween::delayedCall(*this, 0.5, [this] { log += "c"; });
    tween::cancelDelayedCall(cancelled);
    EXPECT_EQ(log, "");
    frames(1);
    EXPECT_EQ(log, "a");
    // Together with the first that makes 29 frames; half a second ends with the 30th.
    frames(28);
    EXPECT_EQ(log, "a");
    frames(1);
    EXPECT_EQ(log, "ac");
}

TEST_F(TweenTest, MovesFromItsPlaceOnAndSeveralAtOnce) {
    thing.setX(5);
    // Each round adds to the place where it starts, so three rounds from 5 lead to 35.
    const TweenPtr step = tween::by(thing, {x(10)}, 0.1);
    tween::repeat(3, step)->play();
    tween::toAll(std::vector<Thing*>{&other}, {x(7)}, 0.1)->play();
    frames(18);
    EXPECT_EQ(thing.x(), 35);
    EXPECT_EQ(other.x(), 7);

    double farthest = 0;
    tween::repeat(20, tween::jolt(thing, {x(4)}, 0.05))->play();
    // Twenty jolts of 0.05 s take 60 frames; the rest of the 120 show that the object stays at its
    // old place afterward.
    for (int frame = 0; frame < 120; ++frame) {
        frames(1);
        farthest = std::max(farthest, std::abs(thing.x() - 35));
    }
    EXPECT_GT(farthest, 1);
    EXPECT_LE(farthest, 4);
    EXPECT_EQ(thing.x(), 35);
}

TEST(Easing, FollowsItsCurve) {
    const Easing swing =
        easing::bezier({{{0.18, 0.82}, {0.35, 1.19}, {0.59, 1.18}}, {{0.74, 1.17}, {0.82, 1}, {1, 1}}});
    EXPECT_NEAR(swing({0.59, 1}), 1.18, 1e-9);
    EXPECT_LT(swing({0.3, 1}), 1.18);
    EXPECT_GT(swing({0.3, 1}), 0.8);
    // Control points at the thirds of the diagonal make the curve the diagonal itself.
    EXPECT_NEAR(easing::bezier({1.0 / 3, 1.0 / 3}, {2.0 / 3, 2.0 / 3})({0.25, 1}), 0.25, 1e-9) << "a straight line";
    EXPECT_LT(easing::bezier({0.09, -0.14}, {0.5, -0.08})({0.2, 1}), 0) << "it may start by going back";
}

TEST(Easing, BeginsAtNothingAndEndsWhole) {
    for (const Easing& easing :
         std::vector<Easing>{easing::linear, easing::sineIn, easing::sineOut, easing::sineInOut, easing::quadIn,
                             easing::quadInOut, easing::cubicOut, easing::quartInOut, easing::quintIn, easing::quintOut,
                             easing::expoIn, easing::expoOut, easing::expoInOut, easing::backIn(3), easing::backOut,
                             easing::backInOut, easing::elasticOut, easing::elasticOut(600, 10), easing::bounceOut}) {
        // The usual exponential formula, 2 to the power of 10(t - 1), leaves about 0.001 at the
        // start, which this doesn't allow. The end has to be exactly 1, so that a tween lands on
        // its target.
        EXPECT_NEAR(easing({0, 0.7}), 0, 1e-12);
        EXPECT_EQ(easing({1, 0.7}), 1);
    }
    EXPECT_NEAR(easing::backOut({0.5, 1}), 1.0877, 1e-4);
    EXPECT_NEAR(easing::quadInOut({0.25, 1}), 0.125, 1e-12);
    EXPECT_NEAR(easing::expoOut({0.5, 1}), 0.96875, 1e-9);
}

}  // namespace
