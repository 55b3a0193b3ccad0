/*
 * Takes one stage out of a file, puts it into LevelDao and plays it with one seed after another.
 * The constructor finds the stage and what is expected of its players, and set() changes its goal;
 * both pass the stage on through load(). stage() and goal() ask LevelDao rather than _stage, so
 * they need a stage that exists().
 */
#include "player/StageOnTrial.h"

#include <utility>

#include "data/CoreConfig.h"
#include "platform/data/Files.h"
#include "platform/flow/Owner.h"
#include "player/ChainFinder.h"
#include "player/Curve.h"
#include "player/Player.h"
#include "puzzle/model/LevelDao.h"

namespace {

constexpr int WEEKLY_WINS = 97;  // nearly everybody gets into the ranking

// A file that is missing or cannot be parsed gives Json() and no error.
Json fileOf(const std::string& name) {
    return Json::parse(Files::builtIn().read(name).value_or("")).value_or(Json());
}

}  // namespace

StageOnTrial::StageOnTrial(const std::string& kind, int number) : _isExtra(kind == "extra") {
    const bool isOfMap = kind == "normal" || _isExtra;
    const Json file = fileOf(isOfMap ? "stages.json" : "served/assets/stages_" + kind + ".json");
    _stage = file["allStageData"][static_cast<std::size_t>(number)];
    _level = isOfMap ? number : WITHOUT_LESSON;
    if (isOfMap) {
        _land = CoreConfig::areaOfLevel(number);
        _aimedWins = curve::aimedWins(number, _isExtra);
    } else if (file["metaData"].isObject()) {
        _land = curve::landOfCourse(_stage["difficulty"].toInt());
        _aimedWins = curve::winsOfLand(_land);
    } else {
        _land = 1;  // where most players are, who all meet the same stage
        _aimedWins = WEEKLY_WINS;
    }
    if (exists()) load();
}

std::shared_ptr<const LevelVo> StageOnTrial::stage() const {
    // The mode is shared by the whole program and keeps this value after the call.
    Param::extraStageMode = _isExtra;
    return LevelDao::selectItem(_level);
}

StageOnTrial::Goal StageOnTrial::goal() const {
    const auto stage = this->stage();
    return {static_cast<int>(stage->isTimed() ? stage->totalSecond : stage->turnNum),
            static_cast<int>(stage->targetScore)};
}

void StageOnTrial::set(Goal goal) {
    // The harder variant lies inside the stage, so its changed copy is put back there; otherwise
    // the copy replaces the whole stage.
    Json variant = _isExtra ? _stage["extraLevelVo"] : _stage;
    variant.set(stage()->isTimed() ? "totalSecond" : "turnNum", goal.limit);
    variant.set("targetScore", goal.target);
    _isExtra ? _stage.set("extraLevelVo", variant) : void(_stage = variant);
    load();
}

bool StageOnTrial::givesThreeStars(unsigned tries, const std::function<void(const Recording&)>& keep) const {
    ChainFinder::longest = 49;
    player::places = 0;
    // Without a receiver the win counts as handed on already, since calling an empty function
    // would throw.
    bool isKept = !keep;
    for (unsigned seed = 1; seed <= tries; ++seed) {
        const Recording play = player::play(_level, seed, _isExtra);
        freeReleased();
        if (!play.end.isWin) continue;
        if (!std::exchange(isKept, true)) keep(play);
        // Three stars take twice the target: 10000 where it is 5000. A lesser win does not end the
        // search, though it may be the one handed on.
        if (static_cast<unsigned>(play.end.score) >= 2 * stage()->targetScore) return true;
    }
    return false;
}

// The levels before it stay empty.
void StageOnTrial::load() const {
    Json stage = _stage;
    // The number has to match the place in the list: at level 3 the stage follows three empty
    // entries and has index 3.
    stage.set("level", _level);
    Json::Array stages(static_cast<std::size_t>(_level));
    stages.push_back(stage);
    LevelDao::load(Json::object({{"allStageData", stages}}).write());
}
