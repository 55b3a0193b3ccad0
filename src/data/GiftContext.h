#pragma once

#include "data/ItemContext.h"

// The items that a message, a prize or a reward grants.
struct GiftContext {
    int giftCount = 0;
    ItemContext item;
};
