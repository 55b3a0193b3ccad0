#pragma once

#include "data/IContext.h"

// One skin that the player has.
struct SkinContext : IContext {
    std::string skinID;
};
