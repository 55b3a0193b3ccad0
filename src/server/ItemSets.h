#pragma once

#include "server/Request.h"

// Several pieces of one or more items, won together. The ids are those for which the game has pictures.
struct ItemSet {
    int id;
    int pieces;  // of each item
    std::vector<int> items;

    static const ItemSet* find(int id);

    void grantTo(ServerPlayer& player) const;
    Json describe(int rarity = 1) const;  // as the game reads what a card, an event or a ranking has given
};
