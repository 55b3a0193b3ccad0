/*
 * Checks how playStart::of turns a chosen setup into the state a play begins with, and what
 * playStart::pay does to the count of losses. An interrupted play in PuzzleRetryInfo takes
 * precedence over the setup. Item counts, the scratch card's item and the mode come from shared
 * singletons and statics, so the tests set those they depend on before calling of().
 */
#include "session/PlayStart.h"

#include <gtest/gtest.h>

#include "HardMode.h"
#include "api/ItemAPI.h"
#include "api/ScratchAPI.h"
#include "api/StatusAPI.h"
#include "data/ItemID.h"
#include "data/LevelContext.h"
#include "data/OnetimeItemId.h"
#include "data/Param.h"
#include "data/WeeklyStageContext.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"

namespace {

class PlayStartTest : public testing::Test {
protected:
    // The tests look stages up by id in LevelDao, so the levels have to be loaded first.
    PlayStartTest() { LevelDao::loadBuiltIn(); }
    // A saved play left behind would take the place of the setup in the next test.
    ~PlayStartTest() override { PuzzleRetryInfo::gameStateData = nullptr; }

    // Fills in just the id and the cleared flag; of() has to find the stage itself by that id.
    static PlaySetup level(int id, bool isCleared = false) {
        auto record = std::make_shared<LevelContext>();
        record->levelID = id;
        record->isCleared = isCleared;
        return {.level = record};
    }
};

TEST_F(PlayStartTest, TakesWhatWasChosenAndWhatThePlayerHas) {
    ItemAPI::getInstance().setTotalCount(ItemID::FLIP_COIN, 7);
    ItemAPI::getInstance().setTotalCount(ItemID::SHUFFLE_CARD, 1);
    ScratchAPI::getInstance().setOnetimeItem(OnetimeItemId::MONEY_2);
    PlaySetup setup = level(6);
    // Two items are chosen, but one entry comes back in usedItems: the first, recognisable by its
    // freeUse mark, with a count of 1.
    setup.items = {ItemID::GRATE_COIN, ItemID::LIFE_COIN};
    setup.items[0].itemType = "normal";
    setup.items[0].freeUse = true;
    const auto start = playStart::of(setup);
    EXPECT_TRUE(start->enablePersonItem);
    EXPECT_FALSE(start->enableBillItem);
    ASSERT_EQ(start->usedItems.size(), 1U);
    EXPECT_TRUE(start->usedItems[0].freeUse && start->usedItems[0].useCount == 1);
    EXPECT_EQ(start->flipCoinItemNum, 7U);
    // A single card in possession is enough to start with the full number.
    EXPECT_EQ(start->shuffleItemNum, PuzzleItemInfo::MAX_SHUFFLE_ITEM_NUM);
    EXPECT_EQ(start->onetimeItemId, OnetimeItemId::MONEY_2);
    EXPECT_EQ(start->currentTurnNum, static_cast<int>(LevelDao::selectItem(6)->turnNum));
    EXPECT_EQ(ScratchAPI::getInstance().onetimeItemId(), OnetimeItemId::MONEY_2) << "the play isn't saved yet";
}

TEST_F(PlayStartTest, ATimeAttackLeavesTheScratchCardsItem) {
    auto week = std::make_shared<WeeklyStageContext>();
    week->levelVo = LevelDao::selectItem(6);
    week->thisWeekWeeklyMissionID = 12;
    ScratchAPI::getInstance().setOnetimeItem(OnetimeItemId::MONEY_2);
    // Both plays share one context, so the stage type alone decides: the plain weekly stage gets
    // no onetime item, while the money week keeps MONEY_2.
    const auto attack = playStart::of({.stageType = std::string(GameStageType::WEEKLY_STAGE), .level = week});
    EXPECT_EQ(attack->onetimeItemId, OnetimeItemId::NONE);
    EXPECT_EQ(attack->weeklyStageInfo.weeklyMissionID, 12);
    const auto hunt = playStart::of({.stageType = std::string(GameStageType::WEEKLY_STAGE_MONEY), .level = week});
    EXPECT_EQ(hunt->onetimeItemId, OnetimeItemId::MONEY_2);
}

TEST_F(PlayStartTest, LessonsAreGivenOnceAndTakenFromTheirBeginning) {
    // Level 4 has a lesson until it is cleared, and level 5 has none.
    EXPECT_TRUE(playStart::of(level(4))->isPlayingTutorial);
    EXPECT_FALSE(playStart::of(level(4, true))->isPlayingTutorial);
    EXPECT_FALSE(playStart::of(level(5))->isPlayingTutorial);
    {
        // The braces confine the harder mode to this one check, in which the same uncleared level
        // gives no lesson.
        const HardMode mode;
        EXPECT_FALSE(playStart::of(level(4))->isPlayingTutorial);
    }

    // A play saved in the middle of a lesson isn't resumed. The saved state is dropped, and the
    // lesson of its stage begins again with a score of 0 instead of 500.
    GameStateData saved(LevelDao::selectItem(3));
    saved.totalScore = 500;
    saved.isPlayingTutorial = true;
    PuzzleRetryInfo::gameStateData = std::make_shared<GameStateData>(saved);
    const auto start = playStart::of({});
    EXPECT_FALSE(PuzzleRetryInfo::enabled());
    EXPECT_TRUE(start->isPlayingTutorial);
    EXPECT_EQ(start->totalScore, 0);
}

TEST_F(PlayStartTest, OnlyAnInterruptedStageOfTheMapBringsItsMode) {
    const HardMode mapIsNormal(false);
    // The special stage has to come first. It must leave Param::extraStageMode false, which
    // couldn't be told any more once the normal stage has set it to true.
    for (const std::string_view type : {GameStageType::SPECIAL_STAGE, GameStageType::NORMAL_STAGE}) {
        GameStateData saved(LevelDao::selectItem(9));
        saved.stageType = type;
        saved.extraStageMode = true;
        PuzzleRetryInfo::gameStateData = std::make_shared<GameStateData>(saved);
        // The play itself keeps its saved mode in both cases; the check below is about the mode
        // outside the play.
        EXPECT_TRUE(playStart::of({})->extraStageMode);
        EXPECT_EQ(Param::extraStageMode, type == GameStageType::NORMAL_STAGE);
    }
}

TEST_F(PlayStartTest, AnInterruptedPlayHoldsOverWhatWasChosen) {
    GameStateData saved(LevelDao::selectItem(9));
    // One flip coin was used before the save and three are owned now, so 3 - 1 = 2 are left. The
    // shuffle entry keeps its count of 2 although just one card is owned.
    saved.usedItems = {{ItemID::SHUFFLE_CARD, 2}, {ItemID::FLIP_COIN, 1}};
    PuzzleRetryInfo::gameStateData = std::make_shared<GameStateData>(saved);
    ItemAPI::getInstance().setTotalCount(ItemID::SHUFFLE_CARD, 1);
    ItemAPI::getInstance().setTotalCount(ItemID::FLIP_COIN, 3);
    // Level 6 is chosen, yet the saved level 9 is the one that is played.
    const auto start = playStart::of(level(6));
    EXPECT_EQ(start->levelVo->level, 9U);
    EXPECT_EQ(start->flipCoinItemNum, 2U) << "they were bought after the save";
    EXPECT_EQ(start->usedItems[0].useCount, 2U);
    EXPECT_EQ(start->usedItems[0].itemType, "special") << "or the card would be counted down";
}

TEST_F(PlayStartTest, WhoWasOfferedAnItemOnTrialHasToLoseAnewBeforeTheNext) {
    const std::vector<ItemContext> items{ItemID::GRATE_COIN};
    // These setups name no level, so pay() has to cope with a null one.
    const auto with = [&](std::string_view type) { return PlaySetup{std::string(type), nullptr, items}; };
    const struct {
        const char* play;
        PlaySetup setup;
        bool isOfferedAgain;
    } cases[]{{"without it", level(1), false},
              {"of another level", level(0), true},
              {"of an event, with items", with(GameStageType::SPECIAL_STAGE), false},
              {"of the week, with items", with(GameStageType::WEEKLY_STAGE), true}};
    StatusAPI& status = StatusAPI::getInstance();
    // Marks level 1 as having had its trial offer, which is the state that the cases start from.
    status.updateTryItem(1);
    for (const auto& [play, setup, isOfferedAgain] : cases) {
        // Gives level 1 three fresh losses before each case, since an earlier case may have wiped
        // them. An offer that is still due after pay() means that the setup left those losses
        // alone.
        for (int loss = 0; loss < 3; ++loss) status.updateLatestStageFlaild(1);
        playStart::pay(setup);
        EXPECT_EQ(status.checkTryItem(1) > 0, isOfferedAgain) << play;
    }
}

}  // namespace
