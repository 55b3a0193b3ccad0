/*
 * Carries the weekly stage's rates and coin counts through a save and counts coins by kind during
 * play. fromObj reads the keys that getObj writes.
 */
#include "puzzle/model/PuzzleWeeklyStageInfo.h"

#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/StageCheck.h"

PuzzleWeeklyStageInfo PuzzleWeeklyStageInfo::fromObj(const Json& object) {
    PuzzleWeeklyStageInfo info;
    for (const auto& [kind, rate] : object["thisWeekScoreRate"].members()) {
        info.thisWeekScoreRate[kind] = rate.toNumber();
    }
    // Goes through the kinds a new object starts with, so other kinds in the save are ignored,
    // unlike the rates above, which are taken as they come.
    for (auto& [kind, count] : info.useCoins) count = stageCheck::count(object["useCoins"][kind]);
    info.weeklyMissionID = object["weeklyMissionID"].toInt();
    info.starLevelRate = object["starLevelRate"].toBool() ? object["starLevelRate"].toNumber() : 0;
    return info;
}

Json PuzzleWeeklyStageInfo::getObj() const {
    Json rates = Json::object(), coins = Json::object();
    for (const auto& [kind, rate] : thisWeekScoreRate) rates.set(kind, rate);
    for (const auto& [kind, count] : useCoins) coins.set(kind, count);
    return Json::object({{"thisWeekScoreRate", rates},
                         {"useCoins", coins},
                         {"weeklyMissionID", weeklyMissionID},
                         {"starLevelRate", starLevelRate}});
}

void PuzzleWeeklyStageInfo::update(unsigned mode) {
    // Each test adds 0 or 1, so a code of another kind leaves the counts as they are.
    useCoins["money1"] += PieceModeUtil::isEvolvingMode(mode);
    useCoins["money2"] += PieceModeUtil::isEvolvingMode2(mode);
    useCoins["great"] += PieceModeUtil::isEvolvingPersonMode(mode);
}
