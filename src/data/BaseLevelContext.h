#pragma once

#include "data/IContext.h"

// What all kinds of stages have in common when one is chosen for a play.
struct BaseLevelContext : IContext {
    int backgroundID = 0;  // the area whose picture lies behind the field

    Json toObject() const override { return Json::object(); }
};
