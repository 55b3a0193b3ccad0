#pragma once

#include <string>

#include "data/Param.h"
#include "platform/data/Json.h"

// One stage by itself, to be played by code. Its kind is "normal" or "extra" for the map's, and otherwise the name of the
// drawing that it stands in, such as "weekly".
class StageOnTrial {
public:
    static constexpr int LEVEL = Param::LAST_TUTORIAL_LEVEL_ID + 1;  // where it is played: the first without a lesson

    StageOnTrial(const std::string& kind, int level);

    bool exists() const { return !_stage.isNull(); }
    int aimedWins() const { return _aimedWins; }  // of an ordinary player, in percent
    bool load(unsigned targetScore = 0);          // with another goal than its own, unless that is 0

private:
    Json _stage;
    int _aimedWins;
};
