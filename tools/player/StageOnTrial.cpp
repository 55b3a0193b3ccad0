#include "player/StageOnTrial.h"

#include "platform/data/Files.h"
#include "player/Curve.h"
#include "puzzle/model/LevelDao.h"

namespace {

constexpr int WEEKLY_WINS = 90;

Json fileOf(const std::string& name) {
    return Json::parse(Files::builtIn().read(name).value_or("")).value_or(Json());
}

}  // namespace

StageOnTrial::StageOnTrial(const std::string& kind, int level) {
    const bool isOfMap = kind == "normal" || kind == "extra";
    const Json file = fileOf(isOfMap ? "stages.json" : "served/assets/stages_" + kind + ".json");
    _stage = file["allStageData"][static_cast<std::size_t>(level)];
    if (kind == "extra") {
        for (const auto& [key, value] : Json(_stage["extraLevelVo"]).members()) _stage.set(key, value);
    }
    if (exists()) _stage.remove("extraLevelVo");
    _aimedWins = isOfMap                       ? Curve::aimedWins(level, kind == "extra")
                 : file["metaData"].isObject() ? Curve::aimedWinsOfCourse(_stage["difficulty"].toInt())
                                               : WEEKLY_WINS;
}

bool StageOnTrial::load(unsigned targetScore) {
    if (!exists()) return false;
    if (targetScore > 0) _stage.set("targetScore", targetScore);
    Json stages = Json::array();
    for (int slot = 0; slot <= LEVEL; ++slot) {
        _stage.set("level", slot);
        stages.push(_stage);
    }
    return LevelDao::load(Json::object({{"allStageData", stages}}).write());
}
