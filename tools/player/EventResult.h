#pragma once

#include <memory>
#include <string>

#include "data/LevelResultContext.h"

// The result of a play that nobody has played, of a level in one of the events that are on. Without stars it was lost.
std::shared_ptr<LevelResultContext> eventResult(const std::string& eventID, int level, int stars);
