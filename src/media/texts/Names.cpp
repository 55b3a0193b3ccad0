/*
 * Builds the names shown for stages, areas, skin sets and weekly modes, with the area names taken
 * from the list in CoreConfig.
 */
#include "media/texts/Names.h"

#include "data/CoreConfig.h"
#include "media/texts/Join.h"

namespace StringBuilder {

// IDs count from 0, so level 0 is shown as "ステージ 1".
std::string gameLevel(int levelId) { return join("ステージ ", levelId + 1); }

// The suffix is left out because the share texts put their own words behind the name.
std::string gameArea(int levelId) { return getAreaNameFromAreaID(CoreConfig::areaOfLevel(levelId), false); }

std::string getAreaNameFromAreaID(int areaID, bool addArea) {
    // This check must come before the list access below, which does not test its index.
    if (areaID < 0 || areaID >= CoreConfig::AREA_NUM) return "";
    return join(CoreConfig::AREA_NAME_LIST[static_cast<std::size_t>(areaID)], addArea ? "エリア" : "");
}

std::string getExtraAreaNameFromAreaID(int areaID, bool addArea) {
    return join("激ムズ", getAreaNameFromAreaID(areaID, addArea));
}

std::string areaSkinName(int areaID) { return join(getAreaNameFromAreaID(areaID, false), "セット"); }

std::string getStarLevelName(int starLevel) { return join(starLevel); }

std::string specialStageLevelName(std::string_view stageName, int levelIndex) {
    return join(stageName, levelIndex + 1);
}

std::string weekStageName(std::string_view weekStageMode) {
    // A mode that is not the money week gets the time trial name, even an unknown one.
    return isMoneyWeek(weekStageMode) ? "ロメカマネーファイト" : "タイムトライアルステージ";
}

}  // namespace StringBuilder
