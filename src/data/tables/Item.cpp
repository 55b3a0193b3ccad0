#include "data/tables/Item.h"

#include <algorithm>

ItemContext Item::getCtx(int itemId) {
    return ItemContext().fromObject(Item().findone({{"item_id", itemId}}));
}

void Item::setTotalCount(int itemId, int count) {
    Item().update({{"item_id", itemId}}, {{"total_count", std::max(count, 0)}});
}

void Item::setTotalCounts(const std::vector<ItemContext>& items) {
    ARModel::Transaction transaction;
    for (const ItemContext& item : items) setTotalCount(item.id, static_cast<int>(item.totalCount));
    transaction.release();
}

void Item::addCount(int itemId, int count) {
    setTotalCount(itemId, static_cast<int>(getCtx(itemId).totalCount) + count);
}
