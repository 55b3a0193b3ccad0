/*
 * Adds granted items to the local counts, either one item from an answer or the whole set of a
 * card.
 */
#include "net/jobs/GrantedItem.h"

#include "data/Fields.h"
#include "data/tables/Item.h"

std::shared_ptr<ItemContext> keepGrantedItem(const Json& granted, std::string_view countKey) {
    auto item = std::make_shared<ItemContext>(granted["item_id"].toInt());
    item->name = granted["item_name"].toText();
    item->buyCount = fields::count(granted, {countKey});
    // A count of 0 leaves the table alone, but the item is still returned.
    if (item->buyCount != 0) Item::addCount(item->id, item->buyCount);
    return item;
}

void keepGrantedSet(const DailyScratchPlayContext& set) {
    for (const DailyScratchPlayItemContext& item : set.items) Item::addCount(item.itemId, item.giftCount);
}
