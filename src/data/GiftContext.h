#pragma once

#include <optional>

#include "data/IContext.h"
#include "data/ItemContext.h"

// The items that a message, a prize or a reward grants.
struct GiftContext : IContext {
    int giftCount = 0;  // 0 when nothing is said of it
    std::string token;  // to give a present back
    bool hasToken = false;
    ItemContext item;  // with an id of 0 when there is none

    GiftContext& fromObject(const Json& object);
    Json toObject() const override;
};
