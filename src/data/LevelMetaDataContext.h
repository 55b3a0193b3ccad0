#pragma once

#include <string>
#include <vector>

#include "data/IContext.h"

// One course of an event, as its file names it.
struct DifficultyContext : IContext {
    unsigned id = 0;
    std::string name;
    std::string stageName;  // in front of the number of each level

    DifficultyContext& fromObject(const Json& object);
};

// What an event's file says beside its stages.
struct LevelMetaDataContext : IContext {
    std::string name;
    // What the last level of a course and three stars everywhere bring: 1 for a skin, 2 for a set of items.
    int incentiveType = 0, completeIncentiveType = 0;
    std::vector<int> incentiveIDList;  // of each course
    int completeIncentiveID = 0;
    bool showSplash = false;
    std::vector<DifficultyContext> difficultySet;

    LevelMetaDataContext& fromObject(const Json& object);
};
