#pragma once

#include <vector>

#include "data/ItemContext.h"
#include "data/tables/ARModel.h"

class Item : public ARModel {
public:
    Item() : ARModel("items") {}

    static ItemContext getCtx(int itemId);  // with a count of 0 when the player never had any
    static void setTotalCount(int itemId, int count);
    static void setTotalCounts(const std::vector<ItemContext>& items);  // as a server has counted them
    static void addCount(int itemId, int count);                        // also takes away, but never below 0
};
