/*
 * Checks the texts of the footer for the score, the target, the turns or seconds left, and the
 * clear conditions. Each test starts a stage, then calls the footer's update methods and compares
 * the visible texts in one string.
 */
#include "session/hud/GameFooter.h"

#include "platform/flow/RunLoop.h"
#include "session/PlayParts.h"

namespace {

class GameFooterTest : public PlayParts {
protected:
    void start(const LevelVo& stage, const std::string& type = "normalStage") {
        // The stage has to be ready before the footer is, since the footer shows its values at
        // once.
        ready(stage, type);
        footer.initialize();
        footer.readyGame();
    }

    GameFooter footer;
};

LevelVo timed(unsigned seconds) {
    LevelVo stage;
    stage.gameClearType = "time";
    stage.totalSecond = seconds;
    stage.targetScore = 800;
    return stage;
}

TEST_F(GameFooterTest, CountsSecondsDown) {
    start(timed(120));
    EXPECT_EQ(visibleTexts(layer), "0 800万円 120");
    // The argument is in frames, 60 to the second, and a begun second counts as whole: 5941 frames
    // show 100, and 0 appears at the very end.
    footer.updateSecond(99 * 60 + 1);
    EXPECT_EQ(visibleTexts(layer), "0 800万円 100");
    footer.updateSecond(1);
    EXPECT_EQ(visibleTexts(layer), "0 800万円 1");
    footer.updateSecond(0);
    EXPECT_EQ(visibleTexts(layer), "0 800万円 0");
}

TEST_F(GameFooterTest, CountsSecondsUpInTheWeeklyRace) {
    start(timed(60), "weeklyStage");
    EXPECT_EQ(visibleTexts(layer), "0 800万円 0");
    // Counting up rounds down instead: 119 frames show 1.
    footer.updateSecond(119);
    EXPECT_EQ(visibleTexts(layer), "0 800万円 1");
}

TEST_F(GameFooterTest, ShowsGainsAndLossesForAMoment) {
    start({});
    footer.recoverMotion(3);
    RunLoop::instance().advanceFrames(20);
    EXPECT_EQ(visibleTexts(layer), "0 5000万円 10 +3");
    footer.recoverMotion(0);
    RunLoop::instance().advanceFrames(20);
    EXPECT_EQ(visibleTexts(layer), "0 5000万円 10 0");
    // 60 frames after the second call the gain is gone again.
    RunLoop::instance().advanceFrames(40);
    EXPECT_EQ(visibleTexts(layer), "0 5000万円 10");
}

TEST_F(GameFooterTest, CountsClearConditionsInPlaceOfTheMoney) {
    LevelVo stage;
    // The first two numbers of a condition are what update() is called with, and the third is how
    // many are asked for.
    stage.condition = "[[100,0,12],[300,1,1]]";
    start(stage);
    EXPECT_EQ(visibleTexts(layer), "5000万円 10 1 12");  // the first one on top
    // Three updates leave 12 - 3 = 9 of the first condition, and one fulfils the second, whose
    // number then disappears.
    for (int i = 0; i < 3; ++i) PuzzleClearConditionInfo::update(100, 0);
    PuzzleClearConditionInfo::update(300, 1);
    footer.updateCondition();
    RunLoop::instance().advanceFrames(60);
    EXPECT_EQ(visibleTexts(layer), "5000万円 10 9");
}

}  // namespace
