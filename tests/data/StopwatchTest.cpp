/*
 * Moves the run loop's clock by hand and checks that a watch counts and logs only the time between
 * start and stop.
 */
#include "data/Stopwatch.h"

#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"

TEST(StopwatchTest, LeavesOutTheTimeWhileItStood) {
    std::string log;
    Stopwatch::log = [&](const std::string& line) { log += line + "\n"; };
    const auto pass = [](int milliseconds) { RunLoop::instance().advanceMilliseconds(milliseconds); };

    Stopwatch watch("load");
    watch.lap("too early");
    watch.stop("too early");
    pass(1000);
    watch.start("begin");
    pass(500);
    watch.lap("fonts");
    pass(250);
    watch.stop("sounds");
    pass(9000);
    // 500 up to the lap and 250 up to the stop; the 1000 before the start and the 9000 after the
    // stop are left out.
    EXPECT_EQ(watch.elapsedTime(), 750);
    EXPECT_FALSE(watch.isRunning());
    watch.start();
    pass(250);
    watch.lap();
    EXPECT_EQ(watch.elapsedTime(), 1000);
    EXPECT_EQ(watch.lastLapTime(), 250);
    EXPECT_EQ(log, "load 0 begin\nload 0.5 fonts 0.5\nload 0.75 sounds 0.25\n");
    // The sink is static and refers to the local log, so it must not outlive this test.
    Stopwatch::log = {};

    watch.reset();
    watch.start();
    EXPECT_EQ(watch.elapsedTime(), 0);
}
