#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "data/GameStageType.h"
#include "data/ItemContext.h"
#include "platform/data/Json.h"
#include "puzzle/model/LevelVo.h"
#include "puzzle/model/PuzzleSpecialStageInfo.h"
#include "puzzle/model/PuzzleWeeklyStageInfo.h"

// What a play begins with: a new one, or an interrupted one as it was saved.
class GameStateData {
public:
    static constexpr const char* NORMAL_END = "normalEnd";      // the play is over
    static constexpr const char* ABNORMAL_END = "abnormalEnd";  // it can be resumed

    GameStateData() = default;
    explicit GameStateData(std::shared_ptr<const LevelVo> stage)  // of a new play
        : levelVo(std::move(stage)), currentTurnNum(static_cast<int>(levelVo->turnNum)) {}

    // Null when the object is no sound save.
    static std::shared_ptr<const GameStateData> fromObj(const Json& object);
    static Json getObj(std::string_view endType);  // of the running play

    std::shared_ptr<const LevelVo> levelVo;  // with the saved board in its cells, if there is one
    std::string stageType{GameStageType::NORMAL_STAGE};
    bool extraStageMode = false;
    int mapId = 0;
    std::string skinId = "default_skin";
    int currentTurnNum = 0;
    int counter = 0, totalCount = 0;  // frames of the time limit: used, and all if there are more than the stage gives
    double totalScore = 0;
    unsigned flipCoinItemNum = 0, shuffleItemNum = 0;
    bool enableBillItem = false, enablePersonItem = false, enableReduceColor = false, enableTurnUp = false;
    bool enableMoneyUp = false, enableMoneyDrop = false;
    std::vector<ItemContext> usedItems;
    int onetimeItemId = 0;
    bool awaitsTurns = false;     // those of the one-time item are still to be added
    int tryItem = 0;              // the place in the list of an item that was given on trial
    std::string onetimeItemName;  // as the scratch card called it; a save does not know
    PuzzleWeeklyStageInfo weeklyStageInfo;
    PuzzleSpecialStageInfo specialStageInfo;
    int continueCount = 0;
    std::int64_t startTime = 0;  // 0 for now
    std::string endType;
    bool isWon = false;  // what is left is its bonus money
    bool isPlayingTutorial = false;
    bool isCleared = false;  // the level, before this play; a save does not know

private:
    void readItems(const Json& object);
};
