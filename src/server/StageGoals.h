#pragma once

#include <string_view>
#include <vector>

#include "server/ServerSetup.h"

// What a stage asks for, from the files that the build makes of the stages. The first question for a file reads it.
struct StageGoal {
    int money = 0;    // in units of 10 000 yen; 0 for a stage that isn't known
    int seconds = 0;  // of one against the clock
};

namespace stageGoals {

StageGoal of(const ServerSetup& setup, int stage);  // of the map, also a harder one, or of an event
std::vector<int> moneyOnMap(const ServerSetup& setup, int first, int last);  // at once, of normal or of harder stages
StageGoal in(const ServerSetup& setup, std::string_view file, int level);    // of any file that is served

}  // namespace stageGoals
