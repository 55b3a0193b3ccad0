#include "puzzle/model/PuzzleWeeklyStageInfo.h"

#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/StageCheck.h"

void PuzzleWeeklyStageInfo::readyGame(const WeeklyStageContext* context) {
    _bills = _doubleBills = _persons = 0;
    thisWeekScoreRate.clear();
    if (context) {
        thisWeekScoreRate = context->thisWeekScoreRate;
        starLevelRate = context->starLevelRate;
        weeklyMissionID = context->thisWeekWeeklyMissionID;
    }
    if (!PuzzleRetryInfo::enabled() || !PuzzleRetryInfo::gameStateData->weeklyStageInfo.isObject()) {
        return;
    }
    const Json& saved = PuzzleRetryInfo::gameStateData->weeklyStageInfo;
    thisWeekScoreRate.clear();
    for (const auto& [kind, rate] : saved["thisWeekScoreRate"].members()) {
        thisWeekScoreRate[kind] = rate.toNumber();
    }
    const Json& coins = saved["useCoins"];
    _bills = StageCheck::count(coins["money1"]);
    _doubleBills = StageCheck::count(coins["money2"]);
    _persons = StageCheck::count(coins["great"]);
    if (saved["starLevelRate"].toBool()) {
        starLevelRate = saved["starLevelRate"].toNumber();
    }
    weeklyMissionID = saved["weeklyMissionID"].toInt();
}

void PuzzleWeeklyStageInfo::update(unsigned mode) {
    _bills += PieceModeUtil::isEvolvingMode(mode);
    _doubleBills += PieceModeUtil::isEvolvingMode2(mode);
    _persons += PieceModeUtil::isEvolvingPersonMode(mode);
}

std::map<std::string, int> PuzzleWeeklyStageInfo::getUseCoins() {
    return {{"money1", _bills}, {"money2", _doubleBills}, {"great", _persons}};
}

Json PuzzleWeeklyStageInfo::getObj() {
    Json rates = Json::object(), coins = Json::object();
    for (const auto& [kind, rate] : thisWeekScoreRate) {
        rates.set(kind, rate);
    }
    for (const auto& [kind, count] : getUseCoins()) {
        coins.set(kind, count);
    }
    return Json::object({{"thisWeekScoreRate", rates},
                         {"useCoins", coins},
                         {"weeklyMissionID", weeklyMissionID},
                         {"starLevelRate", starLevelRate}});
}
