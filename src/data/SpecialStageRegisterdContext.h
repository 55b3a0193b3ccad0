#pragma once

#include <vector>

#include "data/IContext.h"
#include "data/ItemContext.h"

// What the server says of an event's result.
struct SpecialStageRegisterdContext : IContext {
    std::vector<ItemContext> remainItems;
    bool updateStars = false;
    bool isFirstClear = false;
    int specialstageStars = 0;  // of all events together

    SpecialStageRegisterdContext& fromObject(const Json& answer);
};
