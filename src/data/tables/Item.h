#pragma once

#include <map>
#include <vector>

#include "data/ItemContext.h"
#include "data/tables/ARModel.h"

// What the player has of each item.
class Item : public ARModel {
public:
    Item() : ARModel("items") {}

    static ItemContext getCtx(int itemId);  // with a count of 0 when the player never had any
    static void setTotalCount(int itemId, int count);
    static void addCount(int itemId, int count);  // also takes away, but never below 0

    // As a server has counted them, which has not heard yet of what waits in the queue.
    static void takeCounts(const std::vector<ItemContext>& told);
    static std::map<int, int> countsBeforeQueue();  // as such a server should have them; without those of 0
};
