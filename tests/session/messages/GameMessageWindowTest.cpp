/*
 * Checks the window that tells the player what a stage asks for, first its wording for different
 * stages, then when it is on the screen. open() prepares the stage and the window and returns the
 * visible texts; show() and hide() then run over frames of the RunLoop.
 */
#include "session/messages/GameMessageWindow.h"

#include "platform/flow/RunLoop.h"
#include "puzzle/model/FieldData.h"
#include "session/PlayParts.h"

namespace {

class GameMessageWindowTest : public PlayParts {
protected:
    std::string open(const LevelVo& stage, const std::string& type = "normalStage") {
        // An empty texture stands in for the window's picture, set before the window is made.
        WindowBase::setTexture(Texture::empty(60, 200));
        window = make<GameMessageWindow>(root);
        ready(stage, type);
        window->initialize();
        window->readyGame();
        return visibleTexts(*window);
    }

    Owned<GameMessageWindow> window;
};

TEST_F(GameMessageWindowTest, TellsTurnsAndMoney) {
    LevelVo stage;
    stage.targetScore = 30000;
    EXPECT_EQ(open(stage), "10ターン以内 3億円かせぐ");
}

TEST_F(GameMessageWindowTest, TellsEverythingThatAStageAsksFor) {
    LevelVo stage;
    stage.targetScore = 0;
    stage.condition = "[[100,0,12]]";
    Piece tile;
    // A piece registered here adds the line about turning the blue tiles, and the condition adds
    // the one about marked tiles.
    FieldData::pushRollPiece(tile);
    EXPECT_EQ(open(stage), "10ターン以内 0円かせぐ 青マスを全部ひっくり返す 指定されたマスを消す");
    // FieldData is shared, so the piece must not stay for later tests.
    FieldData::dispose();
}

TEST_F(GameMessageWindowTest, TellsTheRuleOfAMoneyWeek) {
    LevelVo stage;
    stage.totalSecond = 60;
    // The seconds replace both the turns and the target.
    EXPECT_EQ(open(stage, "weeklyStageMoney"), "60秒間お金を稼ぎまくれ！");
}

TEST_F(GameMessageWindowTest, IsThereOnlyWhileItIsShown) {
    open({});
    // Being ready isn't being shown: the window has no parent until show().
    EXPECT_EQ(window->parent(), nullptr);
    window->show();
    RunLoop::instance().advanceFrames(40);
    EXPECT_EQ(window->y(), 435);
    window->hide();
    RunLoop::instance().advanceFrames(31);
    EXPECT_EQ(window->parent(), nullptr);
}

}  // namespace
