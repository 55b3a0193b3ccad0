#include "session/PlayReport.h"

#include <gtest/gtest.h>

#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"

namespace {

TEST(PlayReportTest, HalfTheGoalMoreIsTwoStarsAndTwiceTheGoalThree) {
    LevelVo stage;
    stage.targetScore = 1000;
    PuzzlePlayInfo::stageData = std::make_shared<LevelVo>(stage);
    PuzzleResultInfo::isWin = true;
    for (const auto& [score, stars] :
         std::vector<std::pair<int, int>>{{999, 0}, {1000, 1}, {1499, 1}, {1500, 2}, {1999, 2}, {2000, 3}, {9000, 3}}) {
        PuzzleScoreInfo::setTotalScore(score);
        EXPECT_EQ(playReport::getStarResult(), stars) << score;
    }
    PuzzleResultInfo::isWin = false;
    EXPECT_EQ(playReport::getStarResult(), 0);
}

}  // namespace
