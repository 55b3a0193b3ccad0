#include "puzzle/model/GameStateData.h"

#include <algorithm>

#include "data/LocalTables.h"
#include "puzzle/model/StageCheck.h"

std::shared_ptr<const GameStateData> GameStateData::fromObj(const Json& object) {
    auto level = std::make_shared<LevelVo>();
    if (!object.isObject() || !level->setObj(object) || !StageCheck::isSoundSave(*level)) {
        return nullptr;
    }
    auto state = std::make_shared<GameStateData>();
    (level->isTimed() ? state->counter : state->currentTurnNum) = object[level->isTimed() ? "counter" : "currentTurnNum"].toInt();
    state->levelVo = std::move(level);
    state->stageType = object["stageType"].toText();
    state->extraStageMode = object["extraStageMode"].toBool();
    state->mapId = object["mapId"].toInt();
    state->skinId = object["skinInfo"]["skinId"].toText();
    state->totalCount = object["totalCount"].toInt();
    state->totalScore = object["totalScore"].toInt();
    state->weeklyStageInfo = object["weeklyStageInfo"];
    state->specialStageInfo = object["specialStageInfo"];
    state->continueCount = object["continueCount"].toInt();
    state->startTime = object["startTime"].toInt64();
    state->endType = object["endType"].toText();
    state->isPlayingTutorial = object["isPlayingTutorial"].toBool();
    state->readItems(object);
    return state;
}

void GameStateData::readItems(const Json& object) {
    const auto count = [&](std::string_view key) { return static_cast<unsigned>(std::max(0, object[key].toInt())); };
    flipCoinItemNum = count("flipCoinItemNum");
    shuffleItemNum = count("shuffleItemNum");
    onetimeItemId = count("onetimeItemId");
    enableBillItem = object["enableBillItem"].toBool();
    enablePersonItem = object["enablePersonItem"].toBool();
    enableReduceColor = object["enableReduceColor"].toBool();
    enableTurnUp = object["enableTurnUp"].toBool();
    enableMoneyUp = object["enableMoneyUp"].toBool();
    enableMoneyDrop = object["enableMoneyDrop"].toBool();

    for (const Json& used : object["usedItems"].elements()) {
        const auto& owned = LocalTables::instance().items;
        const auto row = owned.find(used["item_id"].toInt());
        ItemContext item = row == owned.end() ? ItemContext() : row->second;
        item.id = used["item_id"].toInt();
        item.useCount = static_cast<unsigned>(std::max(0, used["use_count"].toInt()));
        item.freeUse = used["free_use"].toBool();
        usedItems.push_back(item);
    }
}
