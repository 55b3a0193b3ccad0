/*
 * Rebuilds the start of a play from a saved object. The stage is read first and checked together
 * with the type and the one-time item; if one of them fails, the whole save is refused with null.
 * The remaining fields can't refuse it: they are taken over, some after being brought into range.
 * The keys have to match those that getObj writes.
 */
#include "puzzle/model/GameStateData.h"

#include <algorithm>

#include "data/CoreConfig.h"
#include "data/GameStageType.h"
#include "data/OnetimeItemId.h"
#include "puzzle/model/FirstItem.h"
#include "puzzle/model/StageCheck.h"

namespace {

// The highest map number limits normal stages only. The save leaves out onetimeItemId when there
// is no such item, so what a missing key reads as must be a known id.
bool isSound(const Json& object, const LevelVo& stage) {
    const std::string type = object["stageType"].toText();
    const bool isLevel = type != GameStageType::NORMAL_STAGE || stage.level <= CoreConfig::MAX_MAP_ID;
    return GameStageType::isKnown(type) && isLevel && OnetimeItemId::isKnown(object["onetimeItemId"].toInt()) &&
           stageCheck::isSoundSave(stage);
}

}  // namespace

std::shared_ptr<const GameStateData> GameStateData::fromObj(const Json& object) {
    auto level = std::make_shared<LevelVo>();
    // The order matters: isSound looks at the level that setObj has just filled.
    if (!object.isObject() || !level->setObj(object) || !isSound(object, *level)) return nullptr;
    auto state = std::make_shared<GameStateData>();
    // Reads only the count that limits this kind of stage, just as getObj writes only that one;
    // the other stays 0. This has to come before the level is moved away below.
    if (level->isTimed()) {
        state->counter = stageCheck::count(object["counter"]);
    } else {
        state->currentTurnNum = stageCheck::count(object["currentTurnNum"]);
    }
    state->levelVo = std::move(level);
    state->stageType = object["stageType"].toText();
    state->extraStageMode = object["extraStageMode"].toBool();
    state->mapId = object["mapId"].toInt();
    state->skinId = object["skinInfo"]["skinId"].toText();
    state->totalCount = stageCheck::count(object["totalCount"]);
    constexpr int MOST_MONEY = 1'000'000'000;  // what is earned on top of it still fits
    // A negative score becomes 0, and 1,500,000,000 becomes 1,000,000,000.
    state->totalScore = std::clamp(object["totalScore"].toInt(), 0, MOST_MONEY);
    state->weeklyStageInfo = PuzzleWeeklyStageInfo::fromObj(object["weeklyStageInfo"]);
    state->specialStageInfo = PuzzleSpecialStageInfo::fromObj(object["specialStageInfo"]);
    state->continueCount = stageCheck::count(object["continueCount"]);
    state->startTime = std::max<std::int64_t>(object["startTime"].toInt64(), 0);
    state->endType = object["endType"].toText();
    state->isWon = object["isWon"].toBool();
    // The flag is ignored for a stage of another type.
    state->isPlayingTutorial = state->stageType == GameStageType::NORMAL_STAGE && object["isPlayingTutorial"].toBool();
    state->readItems(object);
    return state;
}

void GameStateData::readItems(const Json& object) {
    flipCoinItemNum = static_cast<unsigned>(stageCheck::count(object["flipCoinItemNum"]));
    shuffleItemNum = static_cast<unsigned>(stageCheck::count(object["shuffleItemNum"]));
    onetimeItemId = object["onetimeItemId"].toInt();
    awaitsTurns = object["awaitsTurns"].toBool();
    tryItem = stageCheck::count(object["tryItem"]);
    // Each entry of the list has its isChosen, so the member pointer can be followed without a
    // test.
    for (const FirstItem& item : FirstItem::all()) this->*item.isChosen = object[item.key].toBool();

    for (const Json& used : object["usedItems"].elements()) {
        ItemContext item(used["item_id"].toInt(), static_cast<unsigned>(stageCheck::count(used["use_count"])));
        item.freeUse = used["free_use"].toBool();
        usedItems.push_back(std::move(item));
    }
}
