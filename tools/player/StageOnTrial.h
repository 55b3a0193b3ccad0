#pragma once

#include <functional>
#include <memory>
#include <string>

#include "data/Param.h"
#include "platform/data/Json.h"
#include "player/Recording.h"
#include "puzzle/model/LevelVo.h"

// One stage by itself, to be played by code with any target. Its kind is "normal" or "extra" for the map's, and otherwise the
// name of the drawing that it stands in, such as "weekly".
class StageOnTrial {
public:
    StageOnTrial(const std::string& kind, int number);

    bool exists() const { return !_stage.isNull(); }
    int aimedWins() const { return _aimedWins; }  // of an ordinary player, in percent
    int level() const { return _level; }          // at which it is played
    bool isExtra() const { return _isExtra; }
    std::shared_ptr<const LevelVo> stage() const;
    void setTarget(unsigned target);  // of the plays that follow

    // A strong player tries until he has won with three stars. His first win is handed on.
    bool givesThreeStars(unsigned tries, const std::function<void(const Recording&)>& keep = {}) const;

private:
    static constexpr int WITHOUT_LESSON = Param::LAST_TUTORIAL_LEVEL_ID + 1;

    void load() const;

    Json _stage;
    bool _isExtra;
    int _level, _aimedWins;
};
