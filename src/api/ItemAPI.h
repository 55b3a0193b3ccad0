#pragma once

#include "api/BaseAPI.h"
#include "data/ItemContext.h"

// The items of the player.
class ItemAPI : public BaseAPI {
public:
    static ItemAPI& getInstance();

    ItemContext getItem(int itemId) const;  // with a count of 0 when the player never had any
    void setTotalCount(int itemId, int count);
    void addItemCount(int itemId, int count);

    void useItem(const ItemContext& item);  // as often as its `useCount` says

private:
    ItemAPI() = default;
};
