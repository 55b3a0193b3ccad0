#pragma once

#include <string_view>
#include <vector>

#include "data/IContext.h"

// Whether the daily card can still be scratched, and the page that lists its prizes.
struct DailyScratchCheckContext : IContext {
    bool alreadyPlay = false;
    std::string listUrl;

    DailyScratchCheckContext& fromObject(const Json& object);
    Json toObject() const override;
};

struct DailyScratchPlayItemContext : IContext {
    int itemId = 0;
    std::string itemName;
    int giftCount = 0;

    DailyScratchPlayItemContext& fromObject(const Json& object);
    Json toObject() const override;
};

// What a card, or a special stage, has given.
struct DailyScratchPlayContext : IContext {
    static constexpr std::string_view ITEMTYPE_NORMAL = "normal";
    static constexpr std::string_view ITEMTYPE_ONETIME = "onetime";  // the last prize helps in the next play

    std::string itemType;
    std::vector<DailyScratchPlayItemContext> items;
    bool hasItems = false;  // an answer may leave the list out, which is not the same as an empty one
    int rare = 0;
    int itemSetId = 0;  // picks its icon
    std::string itemSetName;
    std::string itemSetDesc;

    DailyScratchPlayContext& fromObject(const Json& object);
    Json toObject() const override;
};
