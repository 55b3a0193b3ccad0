#pragma once

#include <functional>
#include <memory>
#include <string>

#include "data/Param.h"
#include "platform/data/Json.h"
#include "player/Recording.h"
#include "puzzle/model/LevelVo.h"

// One stage by itself, to be played by code with any goal. Its kind is "normal" or "extra" for the map's, and otherwise the
// name of the drawing that it stands in, such as "weekly".
class StageOnTrial {
public:
    struct Goal {
        int limit;  // turns or seconds
        int target;
    };

    StageOnTrial(const std::string& kind, int number);

    bool exists() const { return !_stage.isNull(); }
    int land() const { return _land; }            // of the map, whose players come to it
    int aimedWins() const { return _aimedWins; }  // of an ordinary person, in percent
    int level() const { return _level; }          // at which it is played
    bool isExtra() const { return _isExtra; }
    bool isLesson() const { return _level < WITHOUT_LESSON && !_isExtra; }
    std::shared_ptr<const LevelVo> stage() const;
    Goal goal() const;
    void set(Goal goal);  // of the plays that follow

    // A strong player tries until he has won with three stars. His first win is handed on.
    static constexpr unsigned MOST_TRIES = 500;
    bool givesThreeStars(unsigned tries = MOST_TRIES, const std::function<void(const Recording&)>& keep = {}) const;

private:
    static constexpr int WITHOUT_LESSON = Param::LAST_TUTORIAL_LEVEL_ID + 1;

    void load() const;

    Json _stage;
    bool _isExtra;
    int _level, _land, _aimedWins;
};
