#pragma once

#include "data/IContext.h"

// Whether a checkpoint can be opened now.
struct UnlockProgressContext : IContext {
    bool isMeet = false;
    std::string openType;  // of OpenType
    int acceptCount = 0;   // friends who have answered
};
