/*
 * Moves the clock by hand to check when a daily job runs and how the server's time is asked for.
 * startAt() sets the hour, registers the job and starts the observation, and passTo() then jumps
 * to later hours and lets the manager notice. The later tests ask for the server's time while the
 * server is off, silent or slow, and check both the callbacks and serverClock.
 */
#include "net/DailyRoutineManager.h"

#include "api/Client.h"
#include "data/ServerClock.h"
#include "devkit/DateUtil.h"
#include "net/APIURLEnum.h"
#include "platform/flow/Clock.h"
#include "platform/network/Http.h"

namespace {

// The tests steer the manager through current alone. No window is expected, so asking for the
// window manager ends the program.
struct Scenes : ISceneManager {
    WindowManager& windowManager() override { std::abort(); }
    std::string_view newSceneId() const override { return current; }
    std::string_view oldSceneId() const override { return {}; }
    CommandPtr getGotoTitleScene(bool, bool) override { return nullptr; }
    CommandPtr getGotoMapScene(PlayEnd, bool, bool) override { return nullptr; }
    CommandPtr getGotoGameScene(PlaySetup, bool, bool) override { return nullptr; }
    void gotoGameScene(PlaySetup) override {}
    void gotoSpecifiedArea(int, std::optional<bool>) override {}

    std::string_view current = SceneId::MAP;
};

struct DailyRoutineManagerTest : Client {
    // A whole number of days in milliseconds, 16405 times 86'400'000, so with time zone 0 the
    // hours below are hours of the day.
    static constexpr std::int64_t MIDNIGHT = 1'417'392'000'000;

    // The map is first shown at this hour, and looked at again at others, the next day's from 24 on.
    void startAt(int hour, DailyRoutineManager::Day day = DailyRoutineManager::Day::DEVICE) {
        Clock::instance().setTimeZone(0);
        passTo(hour);
        manager.registerJob([this] { ++count; }, day);
        manager.startObservation(scenes);
        RunLoop::instance().advanceMilliseconds(5000);
        ASSERT_TRUE(serverClock::isKnown());
    }
    // Setting the clock runs nothing by itself; the 2 seconds of run loop give the manager its
    // chance to look. The result is the total so far, not what this step added.
    int passTo(int hour) const {
        Clock::instance().setSinceEpoch(MIDNIGHT + static_cast<std::int64_t>(hour * DateUtil::HOUR));
        RunLoop::instance().advanceMilliseconds(2000);
        return count;
    }

    Scenes scenes;
    DailyRoutineManager& manager = DailyRoutineManager::instance();
    int count = 0;
};

TEST_F(DailyRoutineManagerTest, ADayBeginsAtFour) {
    startAt(10);
    EXPECT_EQ(passTo(23), 0);
    // Hour 27 is 3 o'clock the next morning and still belongs to the old day; 28 is 4 o'clock and
    // begins the new one.
    EXPECT_EQ(passTo(27), 0);
    EXPECT_EQ(passTo(28), 1);
    EXPECT_EQ(passTo(30), 1);
}

TEST_F(DailyRoutineManagerTest, TheServersDayBeginsAtFourInJapan) {
    startAt(10, DailyRoutineManager::Day::SERVER);
    EXPECT_EQ(passTo(18), 0);
    // Japan is 9 hours ahead, so 19 here is 4 in the morning there. Hour 28 is 13 o'clock of that
    // same day and adds nothing.
    EXPECT_EQ(passTo(19), 1);
    EXPECT_EQ(passTo(28), 1);
}

TEST_F(DailyRoutineManagerTest, APlayIsNotDisturbed) {
    startAt(3);
    scenes.current = SceneId::GAME;
    // The new day began at 4, but the job waits while a game is on and runs once the map is back.
    EXPECT_EQ(passTo(5), 0);
    scenes.current = SceneId::MAP;
    EXPECT_EQ(passTo(6), 1);
}

TEST_F(DailyRoutineManagerTest, TheLastTimeHoldsWhileTheServerIsAsked) {
    int answers = 0;
    manager.getServerTime([&answers] { ++answers; });
    EXPECT_EQ(answers, 0) << "nobody is on the map yet";
    startAt(10);
    serverClock::set(MIDNIGHT);
    server.setOff(true);
    manager.getServerTime([&answers] { ++answers; });
    // Asking makes the time unknown at once, yet now() goes on giving the last one. The failure
    // also calls the waiting callback, so nobody waits forever.
    EXPECT_FALSE(serverClock::isKnown());
    EXPECT_EQ(serverClock::now(), MIDNIGHT);
    RunLoop::instance().advanceMilliseconds(60'000);
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(serverClock::isKnown());
}

// All who wait hear of the first failure, but what the server says later holds.
TEST_F(DailyRoutineManagerTest, AnAnswerCountsAfterTheFailureOfAnEarlierQuestion) {
    startAt(10);
    server.server.misbehave({.kind = Fault::Kind::SILENT, .path = std::string(APIURLEnum::SERVER_TIME)});
    manager.getServerTime();
    // One second before the first question is given up, a second one is asked whose answer takes 3
    // seconds. Two seconds later the first has failed and the second is still on its way.
    RunLoop::instance().advanceMilliseconds(HttpRequest::usualPatience() - 1000);
    server.server.behave();
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = std::string(APIURLEnum::SERVER_TIME), .number = 3000});
    int answers = 0;
    manager.getServerTime([&answers] { ++answers; });
    RunLoop::instance().advanceMilliseconds(2000);
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(serverClock::isKnown());
    RunLoop::instance().advanceMilliseconds(5000);
    // The late answer sets the clock but doesn't call the callback again, as the failure has
    // already done that.
    EXPECT_EQ(answers, 1);
    EXPECT_TRUE(serverClock::isKnown());
}

}  // namespace
