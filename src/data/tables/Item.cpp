/*
 * Keeps the item counts and reconciles them with a server that lags behind the queue. takeCounts
 * takes the waiting uses off the server's counts, and countsBeforeQueue adds them to the own ones.
 * Writes of a count here go through setTotalCount, which moves ItemExchange's moment on, so counts
 * asked for earlier can be known as outdated.
 */
#include "data/tables/Item.h"

#include <algorithm>

#include "data/ItemType.h"
#include "data/tables/ItemExchange.h"
#include "data/tables/OffLineQueue.h"

ItemContext Item::getCtx(int itemId) {
    return ItemContext().fromObject(Item().findone({{"item_id", itemId}}));
}

void Item::setTotalCount(int itemId, int count) {
    ItemExchange::countsChanged();
    Item().update({{"item_id", itemId}}, {{"total_count", std::max(count, 0)}});
}

void Item::addCount(int itemId, int count) {
    setTotalCount(itemId, static_cast<int>(getCtx(itemId).totalCount) + count);
}

namespace {

// What is owned for ever is never used up.
std::map<int, int> waitingUses() {
    std::map<int, int> uses = OffLineQueue::itemUses();
    std::erase_if(uses, [](const auto& use) { return Item::getCtx(use.first).itemType == ItemType::SPECIAL; });
    return uses;
}

}  // namespace

void Item::takeCounts(const std::vector<ItemContext>& told) {
    std::map<int, int> waiting = waitingUses();
    ARModel::Transaction transaction;
    for (const ItemContext& item : told) {
        if (!item.isCounted) {
            ItemExchange::doubtCounts();
            continue;
        }
        // An item without waiting uses gives 0 here. Told 5 with 2 waiting, 3 are kept; told 1
        // with 2 waiting, -1 becomes 0.
        const int uses = waiting[item.id];
        setTotalCount(item.id, static_cast<int>(item.totalCount) - uses);
        // It may have heard of them after all, if only its answers were lost.
        if (uses > 0) ItemExchange::doubtCounts();
    }
    transaction.release();
}

std::map<int, int> Item::countsBeforeQueue() {
    std::map<int, int> counts = waitingUses();
    for (const Json& row : Item().findWhere("total_count > 0", {})) {
        // With 2 owned and 3 uses waiting the result is 5.
        counts[row["item_id"].toInt()] += row["total_count"].toInt();
    }
    return counts;
}
