/*
 * Checks which windows open, and in what order, when the player returns to the map from a play.
 * The tests hand comeBack() a level and a result, and closeAll() turns down one window after the
 * other and gathers their names, each with a space behind it, for a single comparison.
 */
#include "MapTest.h"
#include "data/tables/Update.h"
#include "data/tables/User.h"

namespace {

// Comes back from a play that was won for the first time, and closes whatever opens.
struct AfterPlayTest : MapTest {
    explicit AfterPlayTest(int level = 12) : MapTest(level) {}
    std::string closeAll() {
        std::string seen;
        // Stops after eight windows, so that one which keeps coming back fails the comparison
        // instead of hanging the test.
        for (int patience = 8; patience > 0 && !front().empty(); --patience) {
            seen += front() + " ";
            answer(false);
            wait(3);
        }
        return seen;
    }
};

TEST_F(AfterPlayTest, EachLevelBringsItsOwnWindows) {
    User().update({}, {{"never_get_review_present", 1}});
    enterMap();
    for (const auto& [level, expected] : std::vector<std::pair<int, std::string>>{
             {3, "game_cleared "}, {4, "game_cleared item_release "}, {8, "game_cleared review "}}) {
        // All three levels share one map, so closeAll() has to clear it before the next return.
        comeBack(level, LevelResultType::CLEAR);
        EXPECT_EQ(closeAll(), expected) << level;
    }
}

TEST_F(AfterPlayTest, ALostPlayIsOfferedAgain) {
    enterMap();
    comeBack(5, LevelResultType::RESET);
    EXPECT_EQ(closeAll(), "game_start ");
    comeBack(5, LevelResultType::GAMEOVER);
    ASSERT_EQ(front(), WindowId::GAME_FAILED);
    // Accepting the offer leads to the same start window that a reset opens at once.
    answer(true);
    EXPECT_EQ(closeAll(), "game_start ");
}

// He has won the first level, and was interrupted when he played it again.
struct ResumedReplayTest : AfterPlayTest {
    ResumedReplayTest() : AfterPlayTest(1) {}
};

TEST_F(ResumedReplayTest, OpensNothingAnew) {
    start();
    comeBack(0, LevelResultType::CLEAR);
    EXPECT_EQ(closeAll(), "game_cleared ");
}

struct LandsEndTest : AfterPlayTest {
    LandsEndTest() : AfterPlayTest(25) {}
};

TEST_F(LandsEndTest, NewsComeBeforeWhatHeHasWonAndThatBeforeTheWayOn) {
    enterMap();
    Update().update({}, {{"latest_news_read", 0}});
    comeBack(24, LevelResultType::CLEAR, true);
    EXPECT_EQ(closeAll(), "game_cleared news starLevelUp exsplash openAreaSkin map ");
}

}  // namespace
