/*
 * Plays the first levels from start to end with a simulated finger and checks what a win, a loss
 * or leaving does to records, lives, items and the saved play. Each test starts a level, turns the
 * run loop until the game waits for a move, acts, and reads the global game state. Much of that
 * state is static, such as PuzzleRetryInfo, which is what an interrupted play is resumed from.
 * Clock and random seed are fixed, so the same moves lead to the same play.
 */
#include "app/FirstLevels.h"

#include <gtest/gtest.h>

#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/ScratchAPI.h"
#include "api/StatusAPI.h"
#include "app/Content.h"
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "data/OnetimeItemId.h"
#include "platform/data/Random.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/KeyEvent.h"
#include "player/ChainFinder.h"
#include "player/Finger.h"
#include "player/PlayWindows.h"
#include "player/Player.h"
#include "player/TestServer.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/rules/cycle/SetPuzzleRetryInfoTask.h"
#include "session/GameManager.h"

namespace {

class FirstLevelsTest : public testing::Test {
protected:
    static constexpr int LEVEL = 5;
    static constexpr Point SETTINGS{49, 37};

    // A member of its own, so that clock, seed and tables are ready before anything that reads
    // them is built.
    struct Content {
        Content() {
            Clock::instance().setSinceEpoch(1'417'392'000'000);  // the seed of the play
            Random::instance().seed(1);
            loadContent();
        }
    };

    void start() {
        levels.start();
        waitForPlay();
    }
    void waitForPlay() {
        until([] { return GameManager::instance().isRunning(); });
    }
    // Waits at most 3600 frames and taps once in 60 to get past windows with text. The assertion
    // ends only this function: after a failure the calling test runs on.
    void until(bool (*isTrue)()) {
        for (int frame = 0; frame < 3600 && !isTrue(); ++frame) {
            RunLoop::instance().advanceFrame();
            if (frame % 60 == 59) finger::drag({{320, 20}});  // past what is told
        }
        ASSERT_TRUE(isTrue());
    }
    void play(int turns) {
        for (int i = 0; i < turns; ++i) ASSERT_TRUE(player::playTurn());
    }
    // Ends when no further turn can be played, whether the level is won or lost.
    void playOn() {
        while (player::playTurn()) {}
    }
    // Leaves through the settings button and confirms. A save tried right afterwards must store
    // nothing, or the play that was given up could be resumed.
    void leave() {
        until([] { return GameManager::instance().isWaitingForTrail(); });
        finger::drag({SETTINGS});
        playWindows::answer(true);
        std::make_shared<SetPuzzleRetryInfoTask>()->execute();
        EXPECT_FALSE(PuzzleRetryInfo::enabled()) << "it can't be left a second time";
        until([] { return !GameManager::instance().isRunning(); });
    }
    // Waits for the play that follows by itself, so that the level is the one the game chose.
    int levelAfterwards() {
        waitForPlay();
        return levels.level();
    }

    // Must stay above levels: members are built in this order, and FirstLevels needs the loaded
    // content.
    Content content;
    FirstLevels levels{LEVEL};
};

TEST_F(FirstLevelsTest, AWinIsKeptAndLeadsOn) {
    start();
    playOn();
    const auto record = LevelAPI::getInstance().getLevel(LEVEL);
    EXPECT_TRUE(record->isCleared);
    EXPECT_EQ(record->highScore, PuzzleScoreInfo::totalScore());
    EXPECT_GT(record->maxStar, 0);
    // A win gives back or never takes the life, so the count is full.
    EXPECT_EQ(LifeAPI::getInstance().getLife(), CoreConfig::MAX_LIFE);
    EXPECT_EQ(levelAfterwards(), LEVEL + 1);
}

TEST_F(FirstLevelsTest, ALossMayBeContinuedAndCostsOneLife) {
    TestServer server;
    // Short chains keep the player from reaching the goal, so the twelve turns end in a loss.
    ChainFinder::longest = 3;
    start();
    play(12);
    until(playWindows::isOpen);
    // Accepting the offer continues the same play with five turns. The life is taken only when
    // those are used up as well.
    playWindows::answer(true);
    until([] { return GameManager::instance().isWaitingForTrail(); });
    EXPECT_EQ(GameGlobal::turnLogic.currentSaveTurnNum, 5);
    EXPECT_EQ(LifeAPI::getInstance().getLife(), CoreConfig::MAX_LIFE);
    playOn();
    EXPECT_FALSE(LevelAPI::getInstance().getLevel(LEVEL)->isCleared);
    EXPECT_EQ(LifeAPI::getInstance().getLife(), CoreConfig::MAX_LIFE - 1);
    EXPECT_EQ(levelAfterwards(), LEVEL);
}

TEST_F(FirstLevelsTest, LeavingCostsALifeOnlyOnceSomethingWasWon) {
    start();
    // The single turn is what makes leaving cost a life. The second play is left without one, so
    // the count stays at one below the maximum.
    ASSERT_TRUE(player::playTurn());
    leave();
    EXPECT_EQ(LifeAPI::getInstance().getLife(), CoreConfig::MAX_LIFE - 1);

    EXPECT_EQ(levelAfterwards(), LEVEL);
    leave();
    EXPECT_EQ(LifeAPI::getInstance().getLife(), CoreConfig::MAX_LIFE - 1);
}

TEST_F(FirstLevelsTest, TheScratchCardsCoinStaysUntilThePlayIsSavedWithIt) {
    ScratchAPI& card = ScratchAPI::getInstance();
    card.setOnetimeItem(OnetimeItemId::MONEY_2);
    levels.start();
    // During the first second the play can't be saved yet. If the card gave up its coin here, a
    // program that ended now would lose it.
    for (int frame = 0; frame < 60; ++frame) {
        RunLoop::instance().advanceFrame();
        EXPECT_EQ(card.onetimeItemId(), OnetimeItemId::MONEY_2);
    }
    until([] { return GameManager::instance().isWaitingForTrail(); });
    // By the first move the coin has changed hands: the card is empty and the saved play carries
    // it.
    EXPECT_EQ(card.onetimeItemId(), OnetimeItemId::NONE);
    std::make_shared<SetPuzzleRetryInfoTask>()->execute();
    EXPECT_EQ(PuzzleRetryInfo::gameStateData->onetimeItemId, OnetimeItemId::MONEY_2);
}

TEST_F(FirstLevelsTest, AnItemOnTrialIsOfferedUntilThePlayIsSavedWithIt) {
    StatusAPI& status = StatusAPI::getInstance();
    // Failures count only for the level after the last cleared one, so the level before has to be
    // cleared first. Three losses then bring the offer.
    status.updateCleared(LEVEL - 1, {});
    status.updateTryItem(1);
    for (int loss = 0; loss < 3; ++loss) status.updateLatestStageFlaild(LEVEL);
    ItemContext item(ItemID::MONEY_COIN);
    item.trial = 1;
    levels.scenes().gotoGameScene({.level = LevelAPI::getInstance().getLevel(LEVEL), .items = {item}});
    // Tries to save and takes the result out again, so each call judges a fresh save and no saved
    // play is left behind. True means that the play was saved with the item on trial.
    const auto isSaved = [] {
        std::make_shared<SetPuzzleRetryInfoTask>()->execute();
        const auto saved = std::exchange(PuzzleRetryInfo::gameStateData, nullptr);
        return saved && saved->tryItem == 1;
    };
    // In each frame before such a save the offer must still stand, or an interruption would use it
    // up for nothing.
    while (!isSaved()) {
        ASSERT_EQ(status.checkTryItem(LEVEL), 1);
        RunLoop::instance().advanceFrame();
    }
    EXPECT_EQ(status.checkTryItem(LEVEL), 0);
    for (int loss = 0; loss < 3; ++loss) status.updateLatestStageFlaild(LEVEL);
    // The first item has had its trial, so three more losses offer the second.
    EXPECT_EQ(status.checkTryItem(LEVEL), 2);
}

TEST_F(FirstLevelsTest, ItemsAreUsedByTheirButtons) {
    constexpr int WITH_TILES = 13;
    constexpr Point SHUFFLE{440, 35}, FLIP_COIN{550, 35};
    // The items are added before the scene opens, so that the play starts with one of each.
    for (const int id : {ItemID::SHUFFLE_CARD, ItemID::FLIP_COIN}) ItemAPI::getInstance().addItemCount(id, 1);
    // left refers to the game's own counter and is read again after the tap, while before is a
    // copy. Waiting for the next move on both sides makes sure that the button is active and its
    // effect is over.
    const auto use = [this](Point button, const unsigned& left) {
        until([] { return GameManager::instance().isWaitingForTrail(); });
        const unsigned before = left;
        finger::drag({button});
        until([] { return GameManager::instance().isWaitingForTrail(); });
        EXPECT_EQ(left, before - 1);
    };
    levels.scenes().gotoGameScene({.level = LevelAPI::getInstance().getLevel(WITH_TILES)});
    waitForPlay();

    use(SHUFFLE, PuzzleItemInfo::shuffleItemNum);
    // Counted after the shuffle, so that the drop is the work of the flip coin alone.
    const int tiles = FieldData::getExistRollPieceNum();
    use(FLIP_COIN, PuzzleItemInfo::flipCoinItemNum);
    EXPECT_LT(FieldData::getExistRollPieceNum(), tiles);
}

TEST_F(FirstLevelsTest, TheBackKeyAsksWhileThePlayWaits) {
    start();
    until([] { return GameManager::instance().isWaitingForTrail(); });
    // A number presses that button of the dialog, and no number dismisses it. Both 0 and
    // dismissing go back to the waiting play, and 1 exits.
    const auto press = [](std::optional<int> answer) {
        RunLoop::instance().pressKey(KeyEvent::BACK);
        EXPECT_TRUE(GameManager::instance().getPaused());
        answer ? AlertDialogs::instance().press(*answer) : AlertDialogs::instance().dismiss();
        RunLoop::instance().advanceFrames(2);
    };
    for (const std::optional<int> no : {std::optional(0), std::optional<int>()}) {
        press(no);
        EXPECT_TRUE(GameManager::instance().isWaitingForTrail());
    }
    EXPECT_FALSE(RunLoop::instance().isExiting());
    press(1);
    EXPECT_TRUE(RunLoop::instance().isExiting());
}

TEST_F(FirstLevelsTest, AChosenLevelHoldsOverAnInterruptedPlay) {
    // A saved play of level 9 would normally be resumed; startLevel() has to pass over it.
    PuzzleRetryInfo::gameStateData = std::make_shared<GameStateData>(LevelDao::selectItem(9));
    levels.startLevel();
    waitForPlay();
    EXPECT_EQ(PuzzlePlayInfo::stageData->level, static_cast<unsigned>(LEVEL));
}

TEST_F(FirstLevelsTest, APlayThatIsLeftInItsGoalWindowStaysAway) {
    start();
    RunLoop::instance().advanceFrames(120);
    // The play is cancelled before its first move, with the goal window still up. The tap then
    // closes the window, which must not bring the play back or make it fit to be saved.
    GameManager::instance().cancelGame();
    finger::drag({{320, 480}});
    RunLoop::instance().advanceFrames(30);  // not yet the next play
    std::make_shared<SetPuzzleRetryInfoTask>()->execute();
    EXPECT_FALSE(PuzzleRetryInfo::enabled());
}

TEST_F(FirstLevelsTest, AMissingStageIsToldAndNothingElseHappens) {
    // With no stages at all, the start must end in a single window and no running game.
    LevelDao::load(R"({"allStageData": []})");
    levels.start();
    RunLoop::instance().advanceFrames(60);
    EXPECT_EQ(levels.scenes().windowManager().windowCount(), 1);
    EXPECT_FALSE(GameManager::instance().isRunning());
}

}  // namespace
