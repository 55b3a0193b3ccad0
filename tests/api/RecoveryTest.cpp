/*
 * Checks how the progress on the device and on the server are brought together: after a new
 * installation, when the device has less, and when each side is better in one level. The plays go
 * through the server first, then the tests change or drop the local tables and let LevelAPI
 * compare both. A comparison either marks the player as recovering or hands over what the server
 * still lacks.
 */
#include "api/Client.h"
#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Level.h"

namespace {

using RecoveryTest = Client;

TEST_F(RecoveryTest, FindsEverythingAgainOnANewInstallation) {
    for (int level = 0; level <= 26; ++level) play(level, 2, 1000 + level);
    ask(LevelAPI::getInstance(), [] { LevelAPI::getInstance().openCheckPoint(0, "S"); });
    // The stars and the gate are noted now, because beginAgain drops the local progress from which
    // they are read.
    const int stars = SelfStatus::getInstance().fetch().totalStars;
    const int gate = CheckPoint::getCtx(0)->mapID;

    newPlayer::beginAgain();
    EXPECT_EQ(StatusAPI::getInstance().getCleardLevel(), 0);
    EXPECT_TRUE(ask(LevelAPI::getInstance(), [] { LevelAPI::getInstance().forceUpdateFromServer(); })->isCompleted());
    EXPECT_TRUE(ask(UserAPI::getInstance(), [] { UserAPI::getInstance().getUserData(true); })->isCompleted());
    EXPECT_EQ(StatusAPI::getInstance().getCleardLevel(), 26);
    // A gate may stand behind level 26, so the head is whichever lies further on, the next level
    // or the place after the gate.
    EXPECT_EQ(StatusAPI::getInstance().getHeadMapID(), std::max(MapPoints::mapIDOfLevel(27), gate + 1));
    EXPECT_EQ(Level::getCtx(7)->highScore, 1007);
    EXPECT_TRUE(Level::getCtx(27)->isOpened);
    EXPECT_TRUE(Level::getCtx(0)->isExtraOpened);
    EXPECT_TRUE(CheckPoint::getCtx(0)->isOpened);
    EXPECT_EQ(SelfStatus::getInstance().fetch().totalStars, stars);
    // Level n has 1000 + n points: 27 times 1000 plus the sum from 0 to 26, which is 351, makes
    // 27351.
    EXPECT_EQ(SelfStatus::getInstance().getContext().totalScore, 27 * 1000 + 26 * 27 / 2);
}

TEST_F(RecoveryTest, WhoHasLessThanTheServerFetchesAllAtTheNextStart) {
    LevelAPI& api = LevelAPI::getInstance();
    const auto isBehind = [&] {
        ask(api, [&] { api.checkAllLevelLocalAndServer(); });
        return StatusAPI::getInstance().isRecovering();
    };
    play(0, 3, 5000);
    ask(api, [&] { api.openCheckPoint(0, "S"); });
    EXPECT_FALSE(isBehind());
    CheckPoint().update({}, {{"opened", 0}});
    EXPECT_TRUE(isBehind());
    // The mark is taken back and the check point opened again, so that the second case rests on
    // the score alone, 10 here against 5000 there.
    StatusAPI::getInstance().setRecovering(false);
    CheckPoint().update({{"checkpoint_id", 0}}, {{"opened", 1}});
    SelfStatus::getInstance().setTotalScoreToLocal(10);
    EXPECT_TRUE(isBehind());
}

TEST_F(RecoveryTest, BringsBothCopiesOfTheProgressToTheBest) {
    play(0, 3, 5000);
    play(1, 1, 1000);
    Level().update({{"level_id", 0}}, {{"high_score", 10}, {"max_star", 1}});    // better there
    Level().update({{"level_id", 1}}, {{"high_score", 9000}, {"max_star", 3}});  // better here
    LevelAPI& api = LevelAPI::getInstance();
    const auto check = ask(api, [&] { api.checkAllLevelLocalAndServer(); });
    EXPECT_EQ(Level::getCtx(0)->highScore, 5000);
    // Level 0 takes the server's 5000 during the comparison itself. Only level 1, with 9000 here
    // against 1000 there, is left to send.
    ASSERT_EQ(check->completeEvent()->collection().size(), 1U);
    // The event brings the finished body for the backup along; the cast throws if it holds
    // anything but Json.
    const Json body = std::any_cast<Json>(check->completeEvent()->data);
    EXPECT_TRUE(ask(api, [&] { api.backupToServer(check->completeEvent()->collection(), body); })->isCompleted());
    const auto again = ask(api, [&] { api.checkAllLevelLocalAndServer(); });
    EXPECT_TRUE(again->completeEvent()->collection().empty());
    // With both sides alike there is nothing to send, and the body is null.
    EXPECT_TRUE(std::any_cast<Json>(again->completeEvent()->data).isNull());
}

}  // namespace
