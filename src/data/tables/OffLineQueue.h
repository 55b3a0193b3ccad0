#pragma once

#include <map>

#include "data/tables/ARModel.h"

// What the server has still to be told.
class OffLineQueue : public ARModel {
public:
    OffLineQueue() : ARModel("offlinequeues") {}

    static Json taskOf(const Json& row);     // null when it makes no sense
    static Json contextOf(const Json& row);  // of the task
    static std::map<int, int> itemUses();    // how many of each item were used in all that waits
    static std::int64_t score();             // of the plays that wait
};
