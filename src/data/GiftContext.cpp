/*
 * Turns a granted gift into a record and back, completing its item from the item table by id.
 */
#include "data/GiftContext.h"

#include "data/Fields.h"
#include "data/tables/Item.h"

GiftContext& GiftContext::fromObject(const Json& object) {
    giftCount = fields::count(object, {"gift_count"});
    token = fields::text(object, {"gift_token"});
    // Kept apart from the text because a key that holds null counts as present but reads as empty.
    hasToken = object.contains("gift_token");
    if (!object.contains("item_id")) return *this;
    item = Item::getCtx(object["item_id"].toInt());
    // Set again after the lookup replaced the whole item, so the id is the one told whatever the
    // table gave.
    item.id = object["item_id"].toInt();
    return *this;
}

Json GiftContext::toObject() const {
    return Json::object({{"gift_count", giftCount},
                         {"gift_token", hasToken ? Json(token) : Json()},
                         {"item_id", item.id != 0 ? Json(item.id) : Json()},
                         {"item_name", item.id != 0 ? Json(item.name) : Json()}});
}
