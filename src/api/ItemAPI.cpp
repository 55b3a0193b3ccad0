#include "api/ItemAPI.h"

#include <algorithm>
#include <array>

#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "data/LocalTables.h"

namespace {

// Owned once and for good.
constexpr std::array SPECIAL_ITEMS{CoreConfig::ITEM_LIFE_TIME_CARD, ItemID::SHUFFLE_CARD};

}  // namespace

ItemAPI& ItemAPI::getInstance() {
    static ItemAPI api;
    return api;
}

ItemContext ItemAPI::getItem(int itemId) const {
    const auto item = LocalTables::instance().items.find(itemId);
    return item == LocalTables::instance().items.end() ? ItemContext{.id = itemId} : item->second;
}

void ItemAPI::setTotalCount(int itemId, unsigned count) {
    ItemContext item = getItem(itemId);
    item.totalCount = count;
    item.itemType = std::ranges::count(SPECIAL_ITEMS, itemId) > 0 ? "special" : "normal";
    LocalTables::instance().items.insert_or_assign(itemId, item);
}

void ItemAPI::addItemCount(int itemId, int count) {
    const int total = static_cast<int>(getItem(itemId).totalCount) + count;
    setTotalCount(itemId, static_cast<unsigned>(std::max(total, 0)));
}
