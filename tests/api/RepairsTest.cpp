/*
 * Tests two clean-up commands against the local tables. Each test writes its rows or flags
 * directly, runs the command and turns the simulated run loop, then reads the same tables back.
 * Rows that must stay are mixed with rows that must go, so a command that clears too much fails as
 * well.
 */
#include "api/CheckWrongExtraStageDataCommand.h"
#include "api/Client.h"
#include "api/ExpiredMessageDestroyer.h"
#include "api/StatusAPI.h"
#include "data/tables/Level.h"
#include "data/tables/Message.h"
#include "data/tables/Status.h"
#include "platform/flow/Clock.h"

namespace {

using RepairsTest = Client;

void winHardLevel(int levelID) {
    Level().update({{"level_id", levelID}},
                   {{"extra_cleared", 1}, {"extra_opened", 1}, {"extra_high_score", 500}, {"extra_max_star", 3}});
}

TEST_F(RepairsTest, ForgetsHardResultsOfAllAreasButTheFirst) {
    winHardLevel(3);
    winHardLevel(150);
    StatusAPI& status = StatusAPI::getInstance();
    for (const int area : {0, 3}) {
        status.setIsOpenedExtraArea(area, true);
        status.setExtraClearedLevelIDOfArea(area == 0 ? 3 : 150, area);
    }
    const auto repair = std::make_shared<CheckWrongExtraStageDataCommand>();
    repair->execute();
    // The command is still executing when execute() returns, so the results are read only after a
    // simulated minute.
    EXPECT_TRUE(repair->isExecuting()) << "the server has to hear of it";
    RunLoop::instance().advanceMilliseconds(60'000);
    EXPECT_FALSE(repair->isExecuting());

    EXPECT_EQ(Level::getCtx(3)->extraMaxStar, 3);
    EXPECT_EQ(Level::getCtx(150)->extraMaxStar, 0);
    EXPECT_FALSE(Level::getCtx(150)->isExtraCleared);
    EXPECT_TRUE(status.getIsOpenedExtraArea(0));
    EXPECT_FALSE(status.getIsOpenedExtraArea(3));
    // The list is indexed by area, and -1 stands for no cleared extra level.
    EXPECT_EQ(status.getExtraClearedLevelInfo()[3], -1);
}

TEST_F(RepairsTest, ForgetsOnlyMessagesWhoseTimeHasPassed) {
    // The clock counts milliseconds and expire_time seconds, hence the division.
    const std::int64_t now = Clock::instance().sinceEpoch() / 1000;
    Message().insert({{"message_id", 1}, {"expire_time", now - 1}});
    Message().insert({{"message_id", 2}, {"expire_time", now + 60}});
    Message().insert({{"message_id", 3}});
    ExpiredMessageDestroyer& destroyer = ExpiredMessageDestroyer::getInstance();
    EXPECT_TRUE(ask(destroyer, [&] { destroyer.execute(); })->isCompleted());

    // Message 3 has no expire_time and must survive along with message 2.
    const Json::Array left = Message().find({}, "message_id");
    ASSERT_EQ(left.size(), 2u);
    EXPECT_EQ(left[0]["message_id"].toInt(), 2);
}

}  // namespace
