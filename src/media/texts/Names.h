#pragma once

#include <string>
#include <string_view>

#include "data/GameStageType.h"
#include "media/texts/Formats.h"

// What stages, areas, levels and weeks are called.
namespace StringBuilder {

std::string gameLevel(int levelId);
std::string gameArea(int levelId);
std::string getAreaNameFromAreaID(int areaID, bool addArea = true);  // empty when there is no such area
std::string getExtraAreaNameFromAreaID(int areaID, bool addArea = true);
std::string areaSkinName(int areaID);
std::string getStarLevelName(int starLevel);
std::string specialStageLevelName(std::string_view stageName, int levelIndex);
std::string weekStageName(std::string_view weekStageMode);
inline std::string thisWeekName() { return "今週"; }
inline std::string lastWeekName() { return "先週"; }

// Every mode but this one is a race against the clock.
inline bool isMoneyWeek(std::string_view weekStageMode) { return weekStageMode == GameStageType::WEEKLY_STAGE_MONEY; }

}  // namespace StringBuilder
