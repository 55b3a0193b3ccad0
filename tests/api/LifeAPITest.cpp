/*
 * Follows the lives of a player through the clock that gives them back, one for each 20 minutes up
 * to the limit. LifeAPI changes the number, LifeTimer counts the time, and both rest on the
 * player's row in the Life table, which some tests overwrite to stage a state from an earlier run.
 * All waiting is done by advancing the run loop; setting the Clock instead stands for a device
 * whose time was changed.
 */
#include "api/LifeAPI.h"

#include "api/Client.h"
#include "api/LifeSignal.h"
#include "api/LifeTimer.h"
#include "app/start/PlayerSteps.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/tables/Item.h"
#include "data/tables/Life.h"
#include "platform/flow/Clock.h"

namespace {

// In milliseconds, as the run loop and the Clock count. The column life_counter_start_time holds
// seconds, hence the divisions by 1000 below.
constexpr int MINUTE = 60 * 1000;

struct LifeAPITest : Client {
    LifeAPITest() {
        // The names of the events are strung together in heard, so a test can check their order as
        // well as their number.
        for (const EventType type : {LifeTimerEvent::START, LifeTimerEvent::COMPLETE, LifeTimerEvent::EXIT}) {
            timer.addEventListener(type, *this, [this](const Event& event) { heard += event.type().name() + " "; });
        }
        timer.initialize();
    }
    static LifeContext row() { return Life::getCtx(SelfStatus::getInstance().memid()); }

    LifeAPI& lives = LifeAPI::getInstance();
    LifeTimer& timer = LifeTimer::getInstance();
    std::string heard;
};

TEST_F(LifeAPITest, GivesALifeBackAfterEachInterval) {
    EXPECT_EQ(lives.decrementLife(), 4);
    EXPECT_EQ(lives.decrementLife(), 3);
    // The second life taken does not start the clock again, or the time already waited would be
    // lost.
    EXPECT_EQ(heard, "start ");
    RunLoop::instance().advanceMilliseconds(19 * MINUTE);
    EXPECT_EQ(lives.getLife(), 3);
    RunLoop::instance().advanceMilliseconds(2 * MINUTE);
    EXPECT_EQ(lives.getLife(), 4);
    RunLoop::instance().advanceMilliseconds(20 * MINUTE);
    EXPECT_EQ(lives.getLife(), 5);
    // The first life back starts the clock anew, the last one ends it; both are told before the
    // life itself.
    EXPECT_EQ(heard, "start start recoverd exit recoverd ");
    EXPECT_EQ(row().lifeCounterStartTime, 0);
    EXPECT_FALSE(timer.isRunning());
}

TEST_F(LifeAPITest, CountsTheTimeWhileTheGameWasClosed) {
    const std::int64_t now = Clock::instance().sinceEpoch() / 1000;
    // 50 minutes are two intervals of 20 and 10 left over: 1 life becomes 3 at once, and 10 more
    // minutes make it 4.
    Life().update({}, {{"life", 1}, {"life_counter_start_time", now - 50 * 60}});
    timer.start();
    RunLoop::instance().advanceMilliseconds(1500);
    EXPECT_EQ(lives.getLife(), 3);
    RunLoop::instance().advanceMilliseconds(10 * MINUTE);
    EXPECT_EQ(lives.getLife(), 4) << "the ten minutes that were left over count";
}

TEST_F(LifeAPITest, FillsUpToWhatACardAllowsThatComesMeanwhile) {
    lives.decrementLife();
    SelfStatus::getInstance().updateMAXLife();
    // Four intervals fit into 81 minutes, so 4 lives become 8. The clock must not stop at the old
    // limit of 5.
    RunLoop::instance().advanceMilliseconds(81 * MINUTE);
    EXPECT_EQ(lives.getLife(), 8);
}

TEST_F(LifeAPITest, AClockThatWasAheadKeepsNoLifeBack) {
    constexpr std::int64_t YEAR = 365 * 24 * 3600;
    Life().update({}, {{"life", 1}, {"life_counter_start_time", Clock::instance().sinceEpoch() / 1000 + YEAR}});
    // The start lies a year ahead, and without this correction no life would come back until then.
    PlayerSteps().refillLives();
    RunLoop::instance().advanceMilliseconds(21 * MINUTE);
    EXPECT_EQ(lives.getLife(), 2);
}

TEST_F(LifeAPITest, AClockThatWasSetBackGivesNoLifeAtOnce) {
    lives.decrementLife();
    RunLoop::instance().advanceMilliseconds(21 * MINUTE);
    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() - 24 * 60 * MINUTE);
    // The clock went back by a day while the lives were full. If an old start stayed, the next 21
    // minutes would count for the life taken after them, and 4 would become 5 at once.
    timer.correctStartTime();
    RunLoop::instance().advanceMilliseconds(21 * MINUTE);
    lives.decrementLife();
    RunLoop::instance().advanceMilliseconds(MINUTE);
    EXPECT_EQ(lives.getLife(), 4);
}

TEST_F(LifeAPITest, AFullGainEndsTheClockBeforeItRuns) {
    // The start is 5 seconds after the epoch. If it outlived the gain, the next life taken would
    // seem to have waited for decades and come back at once.
    Life().update({}, {{"life", 1}, {"life_counter_start_time", 5}});
    EXPECT_EQ(lives.setLife(99), 5);
    EXPECT_EQ(row().lifeCounterStartTime, 0);
    lives.decrementLife();
    RunLoop::instance().advanceMilliseconds(MINUTE);
    EXPECT_EQ(lives.getLife(), 4);
}

TEST_F(LifeAPITest, LivesThatAreFullAtTheStartHaveNoClock) {
    Life().update({}, {{"life", 5}, {"life_counter_start_time", 5}});
    // The same leftover start, but found when the game begins: full lives must clear it here.
    PlayerSteps().refillLives();
    lives.decrementLife();
    RunLoop::instance().advanceMilliseconds(MINUTE);
    EXPECT_EQ(lives.getLife(), 4);
}

TEST_F(LifeAPITest, TakesTheLifeOfAPlayThatTheEndOfTheGameCutOff) {
    lives.setTempUsedLife(1);
    // Ten minutes after the play began its life is taken off, and 11 more complete the interval of
    // 20, because the clock is set to the beginning of the play.
    RunLoop::instance().advanceMilliseconds(10 * MINUTE);
    lives.checkTempUsedLife();
    EXPECT_EQ(lives.getLife(), 4);
    EXPECT_EQ(row().tempUsedLife, 0);
    RunLoop::instance().advanceMilliseconds(11 * MINUTE);
    EXPECT_EQ(lives.getLife(), 5) << "its time runs from the lost play on";

    lives.setTempUsedLife(1);
    // After 25 minutes the life would have come back already, so nothing is taken.
    RunLoop::instance().advanceMilliseconds(25 * MINUTE);
    lives.checkTempUsedLife();
    EXPECT_EQ(lives.getLife(), 5) << "too long ago";
}

TEST_F(LifeAPITest, OnlyTheServersNoTurnsLivesBackIntoCoins) {
    Item::setTotalCount(ItemID::LIFE_COIN, 2);
    lives.decrementLife();
    RunLoop::instance().advanceMilliseconds(15 * MINUTE);
    server.server.misbehave({.kind = Fault::Kind::REFUSED, .path = "/item/useitem", .times = 1, .text = "errors.none"});
    // The call is executed without ask, because the state before the answer matters: the lives are
    // filled and the coin is taken at once, and both are undone when the server refuses.
    const auto call = std::make_shared<CallAPI>(lives, [this] { lives.useCoins(1); });
    call->execute();
    EXPECT_EQ(lives.getLife(), 5) << "before the answer";
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 1U);
    RunLoop::instance().advanceMilliseconds(MINUTE);
    EXPECT_FALSE(call->isCompleted());
    EXPECT_EQ(lives.getLife(), 4);
    EXPECT_EQ(Item::getCtx(ItemID::LIFE_COIN).totalCount, 2U);
    // 15, 1 and 5 minutes make 21 since the life was taken. The undoing must therefore restore the
    // old start of the clock too.
    RunLoop::instance().advanceMilliseconds(5 * MINUTE);
    EXPECT_EQ(lives.getLife(), 5) << "its clock has gone on";
}

TEST_F(LifeAPITest, GivesLivesForSharingOnceADay) {
    const auto available = [this] {
        std::string answer;
        lives.checkAvailableIncreaseLifeByShare([&](bool isAvailable, bool isServersFault) {
            answer = isServersFault ? "no server" : isAvailable ? "yes" : "no";
        });
        RunLoop::instance().advanceMilliseconds(40'000);
        return answer;
    };
    EXPECT_EQ(available(), "yes");
    Life().update({}, {{"life", 1}});
    // Sharing gives three lives, 1 and 3 making 4, and uses up the day.
    EXPECT_EQ(lives.increaseLifeByShare().newlife, 4);
    EXPECT_EQ(available(), "no");
    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + 24 * 60 * MINUTE);
    EXPECT_EQ(available(), "yes");
    server.setOff(true);
    EXPECT_EQ(available(), "no server");
    server.setOff(false);
    // Without its table the local query fails, which must count as "no"; a "yes" could give the
    // lives twice.
    ARDatabase::instance().open().execute("ALTER TABLE lifes RENAME TO gone");
    EXPECT_EQ(available(), "no") << "nobody knows whether the lives were given today";
}

}  // namespace
