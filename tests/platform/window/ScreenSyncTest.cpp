#include "platform/window/ScreenSync.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "player/SimulatedScreen.h"

namespace {

struct Minute {
    double framesASecond;
    int uneven;         // pictures that were never seen, or for longer than one refresh
    double longestLag;  // milliseconds from a touch that a frame hears of to the screen
};

// The second minute of a game that draws in each frame, after so many milliseconds of work. In the first it may have drawn
// only one in some, or have been busier for some seconds. The time passes at once.
Minute playWith(SimulatedScreen screen, double work, int framesForPicture = 1, double workAtFirst = 0) {
    bool isSynced = false;
    ScreenSync sync([&isSynced](bool isOn) { return isSynced = isOn; });
    constexpr double MINUTE = 60'000, BUSY = 10'000;
    double begin = 0, now = 0, lag = 0;
    std::size_t first = 0;
    ScreenSync::Time time{};
    for (int frame = 0; now < 2 * MINUTE; ++frame) {
        begin = std::max(begin + double(time.count()) / 1000, now);
        now = begin + (now < BUSY ? std::max(work, workAtFirst) : work) + double(frame % 7) / 3;
        const bool isFirstMinute = now < MINUTE;
        if (!isFirstMinute || frame % framesForPicture == 0) {
            now = screen.show(now, isSynced);
            sync.onShown();
        }
        time = sync.frameTime(ScreenSync::Time(std::lround(1000 * (now - begin))));
        if (isFirstMinute) {
            first = screen.pictures();
        } else {
            lag = std::max(lag, screen.last() - begin);
        }
    }
    return {double(screen.pictures() - first) / 60, screen.uneven(first), lag};
}

TEST(ScreenSyncTest, ShowsEachFrameOnceOnAScreenOfAboutSixtyHertz) {
    for (const double hertz : {59.0, 59.95, 60.0, 60.05, 61.0}) {
        for (const double work : {1, 4, 8}) {
            const Minute minute = playWith({hertz, 1}, work);
            EXPECT_EQ(minute.uneven, 0) << hertz << ", " << work;
            EXPECT_LT(minute.longestLag, 23 + work) << hertz << ", " << work;
            EXPECT_EQ(playWith({hertz, 2}, work).uneven, 0) << hertz << ", " << work << ", with more room";
        }
    }
}

TEST(ScreenSyncTest, ComesAsEarlyAsBeforeOnceTheGameIsNoLongerBusy) {
    for (const double hertz : {59.0, 59.95, 60.05, 61.0}) {
        for (const double workAtFirst : {8, 12}) {
            const Minute minute = playWith({hertz, 1}, 1, 1, workAtFirst);
            EXPECT_EQ(minute.uneven, 0) << hertz << ", " << workAtFirst;
            EXPECT_LT(minute.longestLag, 24) << hertz << ", " << workAtFirst;
        }
    }
}

TEST(ScreenSyncTest, IsThereAtOnceWhenMotionBeginsAfterStillPictures) {
    EXPECT_LE(playWith({61, 1}, 1, 3).uneven, 2);
}

TEST(ScreenSyncTest, WaitsForNoOtherScreen) {
    constexpr double COVERED = 6;  // by another window; then the system still lets a picture pass now and then
    for (const double hertz : {144.0, 75.0, 51.0, 50.0, 30.0, COVERED}) {
        for (const double work : {1, 4, 8}) {
            EXPECT_NEAR(playWith({hertz, 1}, work).framesASecond, 60, 0.2) << hertz << ", " << work;
        }
    }
}

}  // namespace
