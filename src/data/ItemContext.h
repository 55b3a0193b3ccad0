#pragma once

#include <string>

#include "data/IContext.h"

// One kind of item: what the catalogue says of it, how many the player holds and how many are being used.
struct ItemContext : IContext {
    ItemContext(int id = 0, unsigned useCount = 0) : id(id), useCount(useCount) {}

    int id;
    std::string name;  // escaped
    unsigned totalCount = 0;
    bool isCounted = true;  // false where a server tells no count that makes sense
    unsigned useCount;
    std::string description;
    int price = 0;
    std::string itemType;  // of ItemType
    int buyCount = 0;      // in one set of the offer, or granted
    bool canBuy = true;
    unsigned situation = 0;  // of ItemSituationType
    int orderNumber = 0;
    bool freeUse = false;
    int trial = 0;  // its place in the list, counted from 1, when it is given on trial
    bool isSynced = true;

    ItemContext& fromObject(const Json& object);
    void readCount(const Json& told);
    Json toObject() const override;
    Json toUseObject() const;  // as a request says that it was used
};
