/*
 * Leaves a play unreported or its result unseen, restarts the game, and checks what the player is
 * shown and what the server has counted. The result waits in EndedPlay, LevelAPI or the task queue
 * until the next start takes it up. The tests then compare the current window, the rows in the
 * server's database and the total score, so that a play that is lost or counted twice shows up.
 */
#include "GameTest.h"
#include "HardMode.h"
#include "api/Client.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/SkinAPI.h"
#include "api/SpecialStageAPI.h"
#include "api/StatusAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/tables/EndedPlay.h"
#include "data/tables/Level.h"
#include "data/tables/Update.h"
#include "net/TaskQueue.h"
#include "player/EventResult.h"
#include "player/Finger.h"
#include "player/WeeklyResult.h"
#include "ui/BaseWindow.h"
#include "ui/Loading.h"

namespace {

// The game ends between the end of a play and the windows about it.
struct UntoldPlayTest : GameTest {
    UntoldPlayTest() {
        start();
        Level().update({{"level_id", 0}}, {{"high_score", 1}});  // not the first play
    }

    // Comes back, and gives the window that is seen then.
    std::string_view comeBack() {
        // The server keeps its faults over the restart, so a test sets them before this call and
        // meets them in the new start.
        end();
        start();
        finger::drag({{320, 862}});
        wait(15);
        return windows()._currentWindowId;
    }
    int resultsThere() { return server.server.database().value("SELECT count(*) FROM answers").toInt(); }
    static std::int64_t totalScore() { return SelfStatus::getInstance().fetch().totalScore; }
};

TEST_F(UntoldPlayTest, OfAnEventIsToldAtTheNextStartAndCountsOnce) {
    const auto result = eventResult("1_matsuri", 4, 2);  // the last of its course, which brings a prize
    const std::int64_t before = totalScore();
    EndedPlay::keep(*result);
    // The server stores the play but its answer is cut short: there is 1 row, yet the client can't
    // know it and has to report again. The fault holds once, so the next report gets through.
    server.server.misbehave({.kind = Fault::Kind::CUT_SHORT, .path = "/game/registgame", .times = 1});
    SpecialStageAPI::getInstance().registGame(result);
    wait(2);
    EXPECT_EQ(resultsThere(), 1);
    for (int start = 0; start < 2; ++start) {
        // Without this the prize skin of the first round would still be set in the second, where
        // nothing is left to tell.
        SkinAPI::getInstance().resetPrioritySkinID();
        EXPECT_EQ(comeBack(), start == 0 ? WindowId::SPECIAL_STAGE_GAME_CLEARED : "");
        EXPECT_EQ(SkinAPI::getInstance().getPrioritySkinID(), start == 0 ? "1_matsuri_0" : "");
        EXPECT_EQ(resultsThere(), 1);
        EXPECT_EQ(totalScore(), before + result->score);
        EXPECT_EQ(server.server.database().value("SELECT count(*) FROM skins").toInt(), 1);
    }
}

TEST_F(UntoldPlayTest, OfTheWeekIsToldAtTheNextStartUnlessItIsGivenUp) {
    WeeklyStageAPI::getInstance().getDisplay(0);
    wait(2);
    const std::int64_t before = totalScore();
    EndedPlay::keep(*weeklyResult(3000));
    EXPECT_EQ(comeBack(), WindowId::WEEKRY_GAME_CLEAR);
    EXPECT_EQ(resultsThere(), 1);
    EXPECT_EQ(totalScore(), before + 3000);

    EndedPlay::keep(*weeklyResult(2000));
    server.server.misbehave({.kind = Fault::Kind::STATUS, .path = "/weekly/registgame", .number = 500});
    EXPECT_EQ(comeBack(), WindowId::MESSAGE_RECEIVED_REQUEST);
    // False declines to send the result again and leads to a second question, in which true gives
    // the play up and empties latest(). In the first question true would send the result again, as
    // the next test does.
    windows().topWindow()->requireClosing(false);
    wait(2);
    EXPECT_NE(EndedPlay::latest(), nullptr) << "he is asked a second time";
    windows().topWindow()->requireClosing(true);
    wait(2);
    EXPECT_EQ(EndedPlay::latest(), nullptr);
    EXPECT_FALSE(Loading::instance().isShown());
}

TEST_F(UntoldPlayTest, ALateAnswerWaitsForItsEndHoweverOftenThatIsSent) {
    const struct {
        std::shared_ptr<IContext> result;
        std::string_view window;
    } plays[]{{eventResult("1_matsuri", 0, 2), WindowId::SPECIAL_STAGE_GAME_CLEARED},
              {weeklyResult(3000), WindowId::WEEKRY_GAME_CLEAR}};
    for (const auto& play : plays) {
        // behave() below lifts the faults, so each round has to set them anew.
        for (const char* path : {"/game/registgame", "/weekly/registgame"}) {
            server.server.misbehave({.kind = Fault::Kind::STATUS, .path = path, .number = 500});
        }
        EndedPlay::keep(*play.result);
        ASSERT_EQ(comeBack(), WindowId::MESSAGE_RECEIVED_REQUEST);
        // Asked for while the play is unsettled, this dialog must not cover the result. The order
        // is the question, then the window of the play, and the error once that is closed.
        windows().whenNotPlaying(windows(), [this] { windows().showErrorDialog("late"); });
        server.server.behave();
        windows().topWindow()->requireClosing(true);
        wait(5);
        EXPECT_EQ(windows()._currentWindowId, play.window);
        windows().topWindow()->requireClosing(false);
        wait(2);
        EXPECT_EQ(windows()._currentWindowId, WindowId::ERROR);
    }
}

TEST_F(UntoldPlayTest, OfALandsLastHarderStageIsToldInItsModeWithThePresent) {
    auto result = std::make_shared<LevelResultContext>();
    result->levelID = 24;
    result->status = LevelResultType::CLEAR;
    result->isExtraStageMode = true;
    {
        // This object is gone before the restart, so the mode seen afterwards has to come from the
        // kept result.
        const HardMode mode;
        LevelAPI::getInstance().registerResult(result);
    }
    Update().update({}, {{"app_version", "2.6.0"}});  // after which the map begins in the normal mode
    EXPECT_EQ(comeBack(), WindowId::GAME_CLEARED);
    EXPECT_TRUE(Param::extraStageMode);
    EXPECT_NE(comeBack(), WindowId::GAME_CLEARED);
    // Read after the second return, so a present given twice would show.
    EXPECT_EQ(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount, 3);
}

TEST_F(UntoldPlayTest, OfTheWorldIsToldAtTheNextStartAlsoByARestoredBackup) {
    Client::play(0, 3, 5000);
    for (const bool isRestored : {false, true}) {
        server.setOff(true);
        Client::play(1, 1, 1000);
        EXPECT_EQ(TaskQueue::getTaskNum(), 1);
        if (isRestored) SelfStatus::getInstance().setTotalScoreToLocal(1000);
        const std::int64_t before = totalScore();
        server.setOff(false);
        end();
        start();
        EXPECT_EQ(TaskQueue::getTaskNum(), 0);
        EXPECT_FALSE(StatusAPI::getInstance().isRecovering()) << "he has everything at once";
        // In the first round 5000 and 1000 make 6000, which the restart must not change. The
        // second play offline brings the sum to 7000, and that replaces the restored 1000.
        EXPECT_EQ(totalScore(), isRestored ? 7000 : before);
    }
}

}  // namespace
