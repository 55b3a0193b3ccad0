#pragma once

#include "data/IContext.h"

// The clock of the server.
struct ServerTimeContext : IContext {
    double time = 0;  // milliseconds since the epoch
};
