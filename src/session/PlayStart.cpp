/*
 * Turns the player's setup into the state from which a play begins, and later charges for it. of
 * resumes a saved play if there is one and otherwise builds a fresh state from the level, the
 * chosen items and the stored settings. pay belongs after the start, once the play has been saved.
 * Callers can ask hasStage beforehand, since a fresh state may otherwise be built without a stage.
 */
#include "session/PlayStart.h"

#include <algorithm>

#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/ScratchAPI.h"
#include "api/SkinAPI.h"
#include "api/StatusAPI.h"
#include "data/ItemID.h"
#include "data/LevelContext.h"
#include "data/Param.h"
#include "data/SpecialStageLevelContext.h"
#include "data/WeeklyStageContext.h"
#include "data/tables/ARModel.h"
#include "platform/flow/Worker.h"
#include "puzzle/model/FirstItem.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"

namespace {

// A null level fails every cast and gives null. A normal level past the end falls back to the last
// entry: with 100 entries, level 150 selects 99.
std::shared_ptr<const LevelVo> stageOf(const BaseLevelContext* level) {
    if (const auto* weekly = dynamic_cast<const WeeklyStageContext*>(level)) return weekly->levelVo;
    if (const auto* special = dynamic_cast<const SpecialStageLevelContext*>(level)) return special->levelVo;
    const auto* normal = dynamic_cast<const LevelContext*>(level);
    return normal ? LevelDao::selectItem(std::min(normal->levelID, LevelDao::getItemNum() - 1)) : nullptr;
}

void takeItems(const std::vector<ItemContext>& chosen, GameStateData& start) {
    for (const ItemContext& item : chosen) {
        const FirstItem& first = FirstItem::find(item.id);
        // An id of 0 means that the item isn't one to start with, so it is passed over.
        if (first.id == 0) continue;
        // isChosen is a pointer to a member: the table entry names the flag of the state that this
        // item switches on.
        start.*first.isChosen = true;
        start.usedItems.push_back(item);
        start.usedItems.back().useCount = 1;
        start.tryItem = std::max(start.tryItem, item.trial);
    }
    const ItemAPI& owned = ItemAPI::getInstance();
    // A single card opens the full number of shuffles; how many are owned makes no difference.
    // Coins below are counted one by one.
    if (owned.getItem(ItemID::SHUFFLE_CARD).totalCount > 0) start.shuffleItemNum = PuzzleItemInfo::MAX_SHUFFLE_ITEM_NUM;
    start.flipCoinItemNum = owned.getItem(ItemID::FLIP_COIN).totalCount;
}

std::shared_ptr<GameStateData> resumed() {
    // Works on a copy, so that the changes below leave the saved state as it is.
    auto start = std::make_shared<GameStateData>(*PuzzleRetryInfo::gameStateData);
    // Coins may have been bought just before the game ended.
    start->flipCoinItemNum = ItemAPI::getInstance().getItem(ItemID::FLIP_COIN).totalCount;
    // A save keeps no more of a used item than how often it was used.
    for (ItemContext& used : start->usedItems) {
        ItemContext item = ItemAPI::getInstance().getItem(used.id);
        item.useCount = used.useCount;
        item.freeUse = used.freeUse;
        // Coins used in the play are taken off those owned now, but never below zero: 3 owned and
        // 2 used leave 1, while 1 owned and 2 used leave 0.
        if (item.id == ItemID::FLIP_COIN) start->flipCoinItemNum -= std::min(start->flipCoinItemNum, item.useCount);
        used = std::move(item);
    }
    if (start->stageType == GameStageType::SPECIAL_STAGE) SkinAPI::getInstance().setPrioritySkinID(start->skinId);
    if (start->stageType == GameStageType::NORMAL_STAGE) {
        Param::extraStageMode = start->extraStageMode;
        // Looked up again and not taken from the save.
        start->isCleared = LevelAPI::getInstance().getLevel(static_cast<int>(start->levelVo->level))->isCleared;
    }
    return start;
}

// Needs a level in the setup. The casts further down add what each kind of level knows; for a kind
// that doesn't match they give null and the defaults stay.
std::shared_ptr<GameStateData> fresh(const PlaySetup& setup) {
    auto start = std::make_shared<GameStateData>(stageOf(setup.level.get()));
    start->stageType = setup.stageType;
    start->extraStageMode = Param::extraStageMode;
    start->mapId = setup.level->backgroundID;
    start->skinId = StatusAPI::getInstance().getSkinID(setup.stageType);
    takeItems(setup.items, *start);
    // A weekly time attack leaves it for a later play.
    if (setup.stageType != GameStageType::WEEKLY_STAGE) {
        const ScratchAPI& scratch = ScratchAPI::getInstance();
        start->onetimeItemId = scratch.onetimeItemId();
        start->onetimeItemName = scratch.onetimeItemName();
        start->awaitsTurns = PuzzleOnetimeItemInfo::getAdditionalTurn(start->onetimeItemId) > 0;
    }
    if (const auto* normal = dynamic_cast<const LevelContext*>(setup.level.get())) {
        start->isCleared = normal->isCleared;
        // The tutorial runs only in an early level that hasn't been cleared, and not in the extra
        // mode. Such a play is started over when it is interrupted, as the function of shows.
        start->isPlayingTutorial =
            !normal->isCleared && !start->extraStageMode && normal->levelID <= Param::LAST_TUTORIAL_LEVEL_ID;
    }
    if (const auto* weekly = dynamic_cast<const WeeklyStageContext*>(setup.level.get())) {
        start->weeklyStageInfo.thisWeekScoreRate = weekly->thisWeekScoreRate;
        start->weeklyStageInfo.weeklyMissionID = weekly->thisWeekWeeklyMissionID;
        start->weeklyStageInfo.starLevelRate = weekly->starLevelRate;
    }
    if (const auto* special = dynamic_cast<const SpecialStageLevelContext*>(setup.level.get())) {
        start->specialStageInfo = {special->eventID, special->courseID, special->eventStartStageID};
        start->isCleared = special->isCleared();
    }
    return start;
}

}  // namespace

bool playStart::hasStage(const PlaySetup& setup) {
    return PuzzleRetryInfo::enabled() || stageOf(setup.level.get());
}

std::shared_ptr<const GameStateData> playStart::of(const PlaySetup& setup) {
    if (!PuzzleRetryInfo::enabled()) return fresh(setup);
    if (!PuzzleRetryInfo::gameStateData->isPlayingTutorial) return resumed();
    // A tutorial isn't resumed but begun again, without items. The exchange takes the save out of
    // PuzzleRetryInfo, and the level number is read before the old state is let go at the end of
    // the line.
    const int level = static_cast<int>(std::exchange(PuzzleRetryInfo::gameStateData, nullptr)->levelVo->level);
    return fresh({.level = LevelAPI::getInstance().getLevel(level)});
}

void playStart::pay(const PlaySetup& setup) {
    StatusAPI& status = StatusAPI::getInstance();
    const int trial = PuzzleItemInfo::tryItem;
    // Whoever takes items along, or has declined the one on trial, has to lose anew before one is offered.
    const auto* const level = dynamic_cast<const LevelContext*>(setup.level.get());
    // Items brought to a weekly stage don't end the row of losses.
    const bool hasItems = !setup.items.empty() && !GameStageType::isWeekly(setup.stageType);
    const bool endsLosses = hasItems || (level && status.checkTryItem(level->levelID) > 0);
    // With no life, trial item or row of losses to settle, the wait for the disk is spared too.
    if (!setup.takesLife && trial == 0 && !endsLosses) return;

    Worker::forDisk().finish();  // by then the play lies there, and a sudden end can't take its price alone
    // The life, the trial item and the reset of losses are changed within one transaction.
    ARModel::Transaction transaction;
    if (setup.takesLife) LifeAPI::getInstance().decrementLife();
    if (trial > 0) status.useTryItem(trial);
    // The same -1 that a cleared level stores.
    if (endsLosses) status.updateLatestStageFlaild(-1);
    transaction.release();
}
