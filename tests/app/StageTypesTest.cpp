/*
 * Runs single stages of the weekly and special kinds through the real scenes, from the request to
 * the result that the end of the play hands over. play() builds the context, lets a test alter the
 * stage through change, waits until the game runs, calls begun and then makes turns until none is
 * left. A test therefore sets change, begun and takesLife before it calls play().
 */
#include <gtest/gtest.h>

#include "api/LifeAPI.h"
#include "app/Content.h"
#include "app/FirstLevels.h"
#include "data/GameStageType.h"
#include "data/LevelResultContext.h"
#include "data/PlayerProgress.h"
#include "data/SpecialStageLevelContext.h"
#include "data/WeeklyStageContext.h"
#include "data/WeeklyStageResultContext.h"
#include "data/tables/EndedPlay.h"
#include "platform/data/Random.h"
#include "platform/drawing/ColorQuad.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "player/ChainFinder.h"
#include "player/Player.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/SavedPlay.h"
#include "session/GameManager.h"
#include "session/effects/EffectManager.h"

namespace {

// Plays one stage of the kind to its end, by short chains.
class StageTypesTest : public testing::Test {
protected:
    StageTypesTest() {
        Clock::instance().setSinceEpoch(1'417'392'000'000);  // the seed of the play
        Random::instance().seed(1);
        loadContent();
    }

    // Context is the type that goes into the request and Result the one expected back; the two
    // have to fit the stage type.
    template <class Context, class Result>
    Result play(std::string_view type, int level, std::size_t longestChain) {
        auto context = std::make_shared<Context>();
        // A copy, so that change() does not alter the stage that LevelDao holds for later tests.
        auto stage = std::make_shared<LevelVo>(*LevelDao::selectItem(level));
        if (change) change(*stage);
        context->levelVo = stage;
        const PlaySetup request{.stageType = std::string(type), .level = context, .takesLife = takesLife};
        std::optional<Result> result;
        FirstLevels levels(0, [&](const PlayEnd& end) {
            EXPECT_EQ(GameStageType::isWeekly(end.gameStageType), GameStageType::isWeekly(type));
            // The cast to a reference throws when the play ends with another type of result, so a
            // wrong kind cannot pass unseen. The result is copied, as the play's end is gone by
            // the time it is checked.
            result = dynamic_cast<const Result&>(*end.result);
            return request;
        });
        levels.scenes().gotoGameScene(request);
        // This is a static value that outlives the test, so each play sets its own.
        ChainFinder::longest = longestChain;
        for (int frame = 0; frame < 300 && !GameManager::instance().isRunning(); ++frame) {
            RunLoop::instance().advanceFrame();
        }
        // Runs before the first turn. If it gives the play up, the loop below finds no turn to
        // make and the result is awaited.
        if (begun) begun();
        while (player::playTurn()) {}
        for (int frame = 0; frame < 300 && !result; ++frame) RunLoop::instance().advanceFrame();
        // If no result has come within 300 frames, the caller gets a default one and its own
        // checks decide.
        return result.value_or(Result());
    }

    std::function<void(LevelVo&)> change;  // of the stage
    std::function<void()> begun;
    bool takesLife = false;
};

TEST_F(StageTypesTest, AWeeklyStageCountsScoreAndTime) {
    const auto result = play<WeeklyStageContext, WeeklyStageResultContext>(GameStageType::WEEKLY_STAGE, 5, 3);
    EXPECT_GT(result.score, 0);
    EXPECT_EQ(result.weekStageMode, GameStageType::WEEKLY_STAGE);
}

TEST_F(StageTypesTest, AWeeklyStageThatWasGivenUpIsNotPlayedOnAfterASuddenEnd) {
    bool isOver = false;
    begun = [&isOver] {
        GameManager::instance().giveUpGame();
        // Looked at directly after giving up, before another frame runs: a game that stops
        // suddenly at this point must already have noted the end.
        isOver = EndedPlay::latest() && PlayerProgress().hasEnded(PuzzlePlayInfo::startTime);
    };
    const auto result = play<WeeklyStageContext, WeeklyStageResultContext>(GameStageType::WEEKLY_STAGE, 5, 3);
    EXPECT_TRUE(isOver);
    EXPECT_EQ(result.status, LevelResultType::GAMEOVER);
}

TEST_F(StageTypesTest, AChainIsTakenUnderAPieceThatFliesOverTheBoard) {
    begun = [] {
        constexpr double SIZE = 2000;
        ColorQuad piece(SIZE, SIZE, 0xFFFFFF);
        // Moved by half its size, 1000 each way, the square has the origin of the effect layer in
        // its middle and covers the board.
        piece.moveTo(-SIZE / 2, -SIZE / 2);
        GameGlobal::effectBase->addChild(piece);
        player::playTurn();
        // A chain that was taken leaves the board busy. Had the piece caught the finger, the game
        // would still be waiting for a trail.
        EXPECT_FALSE(GameManager::instance().isWaitingForTrail());
    };
    play<WeeklyStageContext, WeeklyStageResultContext>(GameStageType::WEEKLY_STAGE, 5, 3);
}

TEST_F(StageTypesTest, WhoGivesUpRightAfterAChainSeesItsMoneyComeDown) {
    begun = [] {
        const EffectManager& effects = EffectManager::instance();
        player::playTurn();
        while (!GameManager::instance().isWaitingForTrail()) RunLoop::instance().advanceFrame();
        // The board already waits for the next chain while effects of the last one are still on
        // their way, which is the moment this test needs.
        ASSERT_GT(effects.numEffects(), 0U);
        GameManager::instance().giveUpGame();
        RunLoop::instance().advanceFrames(120);
        // The play must still be running after two seconds, or the effects would have gone with it
        // instead of coming to their end.
        ASSERT_TRUE(GameManager::instance().isRunning());
        EXPECT_EQ(effects.numEffects(), 0U);
    };
    play<WeeklyStageContext, WeeklyStageResultContext>(GameStageType::WEEKLY_STAGE, 5, 3);
}

TEST_F(StageTypesTest, APlayThatTakesALifeIsSavedByThen) {
    // A save left by an earlier test would make the check inside the loop fail at once.
    savedPlay::remove();
    takesLife = true;
    begun = [] {
        const LifeAPI& lives = LifeAPI::getInstance();
        const int before = lives.getLife();
        // Goes on frame by frame to the one in which the life is taken. Until then there must be
        // no save, and in that frame there must be one, so a life is not paid for a play that
        // could be lost.
        while (lives.getLife() == before) {
            ASSERT_FALSE(savedPlay::exists());
            RunLoop::instance().advanceFrame();
        }
        EXPECT_EQ(lives.getLife(), before - 1);
        EXPECT_TRUE(savedPlay::exists());
        GameManager::instance().giveUpGame();
    };
    play<WeeklyStageContext, WeeklyStageResultContext>(GameStageType::WEEKLY_STAGE, 5, 3);
}

TEST_F(StageTypesTest, ABillDoesNotOutliveTheDynamite) {
    change = [](LevelVo& stage) {
        // Out of reach for this play, so that it cannot be won before the dynamite goes off.
        stage.targetScore = 1'000'000;
        for (unsigned cell : {28, 30}) stage.pieceData[cell] = PieceMode::DYNAMITE_MODE + 1;
        for (unsigned cell : {0, 2, 4, 6}) stage.pieceData[cell] = PieceMode::EVOLVING_MODE;
    };
    const auto result = play<WeeklyStageContext, WeeklyStageResultContext>(GameStageType::WEEKLY_STAGE_MONEY, 10, 3);
    EXPECT_TRUE(PuzzlePlayInfo::isFireDynamite);
    EXPECT_EQ(result.status, LevelResultType::GAMEOVER);
}

TEST_F(StageTypesTest, AnEventStageIsWonLikeAnyOther) {
    // With a limit of 99 the finder may take long chains, where the other tests keep to 3; this
    // play has to be won.
    const auto result = play<SpecialStageLevelContext, LevelResultContext>(GameStageType::SPECIAL_STAGE, 9, 99);
    EXPECT_TRUE(result.isCleared());
    EXPECT_TRUE(result.isSpecialStage);
    EXPECT_GT(result.getStar, 0);
}

}  // namespace
