#pragma once

#include "data/IContext.h"
#include "data/IMapContext.h"

// A gate on the way over the map. Stars, friends or an item open it.
struct CheckPointContext : IContext, IMapContext {
    int checkPointID = 0;
    int requireStar = 0;    // of all levels together
    int requireFriend = 0;  // who have answered
    bool isSynced = false;

    CheckPointContext& fromObject(const Json& row);
};
