#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "puzzle/model/ConditionItemData.h"

// What has to be erased, besides the money to earn, before the running play is won.
class PuzzleClearConditionInfo {
public:
    PuzzleClearConditionInfo() = delete;

    static void readyGame();  // for the stage that is played

    static bool enabled() { return !_conditions.empty(); }
    static void update(unsigned mode, int color);  // a piece was erased
    static bool getGameResult();
    static int getRemainNum();
    static const std::vector<ConditionItemData>& getAllConditions() { return _conditions; }
    static bool isSound(std::string_view conditions);  // a text without a wrong one
    static std::string getJsonString();                // with what is counted so far; empty without conditions

private:
    static inline std::vector<ConditionItemData> _conditions;
};
