#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "data/ItemContext.h"
#include "platform/data/Json.h"
#include "puzzle/model/LevelVo.h"

// An interrupted play as it was saved.
class GameStateData {
public:
    static constexpr const char* NORMAL_END = "normalEnd";      // the play is over
    static constexpr const char* ABNORMAL_END = "abnormalEnd";  // it can be resumed

    // Null when the object is no sound save.
    static std::shared_ptr<const GameStateData> fromObj(const Json& object);
    static Json getObj(std::string_view endType);  // of the running play

    std::shared_ptr<const LevelVo> levelVo;  // with the saved board in its cells
    std::string stageType;
    bool extraStageMode = false;
    int mapId = 0;
    std::string skinId;
    int counter = 0, totalCount = 0, currentTurnNum = 0;
    double totalScore = 0;
    unsigned flipCoinItemNum = 0, shuffleItemNum = 0;
    bool enableBillItem = false, enablePersonItem = false, enableReduceColor = false, enableTurnUp = false;
    bool enableMoneyUp = false, enableMoneyDrop = false;
    std::vector<ItemContext> usedItems;
    int onetimeItemId = 0;
    Json weeklyStageInfo, specialStageInfo;  // null where there is none
    int continueCount = 0;
    std::int64_t startTime = 0;
    std::string endType;
    bool isPlayingTutorial = false;

private:
    void readItems(const Json& object);
};
