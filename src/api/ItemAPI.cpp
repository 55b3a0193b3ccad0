#include "api/ItemAPI.h"

#include "data/tables/Item.h"
#include "net/UseItemTask.h"

ItemAPI& ItemAPI::getInstance() {
    static ItemAPI api;
    return api;
}

ItemContext ItemAPI::getItem(int itemId) const {
    return Item::getCtx(itemId);
}

void ItemAPI::setTotalCount(int itemId, int count) {
    Item::setTotalCount(itemId, count);
}

void ItemAPI::addItemCount(int itemId, int count) {
    Item::addCount(itemId, count);
}

void ItemAPI::useItem(const ItemContext& item) {
    _start(make<UseItemTask>(item));
}
