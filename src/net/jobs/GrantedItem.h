#pragma once

#include <memory>

#include "data/DailyScratchContexts.h"
#include "data/ItemContext.h"

// Adds the items that an answer grants to those that the player has, and says which they were.
std::shared_ptr<ItemContext> keepGrantedItem(const Json& granted, std::string_view countKey);
void keepGrantedSet(const DailyScratchPlayContext& set);
