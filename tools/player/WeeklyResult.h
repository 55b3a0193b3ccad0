#pragma once

#include <memory>

struct WeeklyStageResultContext;

// A won play of the week that is held, as the game reports it: a time in hundredths of a second, or where money counts a sum.
// Each call is another play.
std::shared_ptr<WeeklyStageResultContext> weeklyResult(int value);
