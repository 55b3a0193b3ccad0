/*
 * Checks how a finished play is rated in stars against its target score, and that the report of a
 * cancelled play carries the current mode. Both read static play state, which each test sets
 * first.
 */
#include "session/PlayReport.h"

#include <gtest/gtest.h>

#include "HardMode.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"

namespace {

TEST(PlayReportTest, HalfTheGoalMoreIsTwoStarsAndTwiceTheGoalThree) {
    LevelVo stage;
    stage.targetScore = 1000;
    PuzzlePlayInfo::stageData = std::make_shared<LevelVo>(stage);
    PuzzleResultInfo::isWin = true;
    // The scores lie on both sides of each limit: with a target of 1000, 1499 is still one star
    // and 1500 is two.
    for (const auto& [score, stars] :
         std::vector<std::pair<int, int>>{{999, 0}, {1000, 1}, {1499, 1}, {1500, 2}, {1999, 2}, {2000, 3}, {9000, 3}}) {
        PuzzleScoreInfo::setTotalScore(score);
        EXPECT_EQ(playReport::getStarResult(), stars) << score;
    }
    // The score is still 9000 here, so losing alone takes the three stars away.
    PuzzleResultInfo::isWin = false;
    EXPECT_EQ(playReport::getStarResult(), 0);
}

// The map comes back in the mode of the result.
TEST(PlayReportTest, AStageThatIsBegunAnewSaysItsMode) {
    PuzzlePlayInfo::stageData = std::make_shared<LevelVo>();
    PuzzleStageTypeInfo::type = GameStageType::NORMAL_STAGE;
    for (const bool isHard : {true, false}) {
        const HardMode mode(isHard);
        EXPECT_EQ(playReport::cancelled()->isExtraStageMode, isHard);
    }
}

}  // namespace
