#pragma once

#include <string>

// One kind of item: what the catalogue says of it, how many the player holds and how many are being used.
struct ItemContext {
    int id = 0;
    std::string name;  // escaped
    unsigned totalCount = 0;
    unsigned useCount = 0;
    std::string description;
    int price = 0;
    std::string itemType;  // "special", "normal", "instant" or "limited"
    int buyCount = 0;      // in one set of the offer, or granted
    bool canBuy = true;
    unsigned situation = 0;  // the places that list it, as bits
    int orderNumber = 0;
    bool freeUse = false;
    bool isSynced = true;
};
