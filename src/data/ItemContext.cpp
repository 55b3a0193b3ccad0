/*
 * Reads an item from a row or an answer and writes it in two forms, one for its stock and one for
 * its use. Several fields keep their earlier value when the key is missing, so reading into a
 * filled record updates it.
 */
#include "data/ItemContext.h"

#include <algorithm>

#include "data/Fields.h"
#include "data/ItemType.h"

ItemContext& ItemContext::fromObject(const Json& object) {
    if (object.isNull()) return *this;
    id = fields::number(object, {"item_id"});
    name = fields::text(object, {"name"});
    if (object.contains("total_count") || object.contains("count")) {
        // The total wins when both keys are there.
        readCount(object[object.contains("total_count") ? "total_count" : "count"]);
    } else {
        isCounted = false;
        if (object.contains("remain_count")) totalCount = 0;  // who has used it sets it
    }
    // Without the key, the count given to the constructor stays.
    useCount = static_cast<unsigned>(fields::number(object, {"use_count"}, static_cast<int>(useCount)));
    description = fields::text(object, {"desc"});
    price = fields::number(object, {"price"});
    itemType = fields::text(object, {"item_type"});
    buyCount = fields::count(object, {"buy_count"});
    situation = static_cast<unsigned>(fields::number(object, {"situation"}));
    orderNumber = fields::number(object, {"order_no"});
    freeUse = fields::flag(object, {"free_use"});
    if (object.contains("synced")) isSynced = fields::flag(object, {"synced"});
    // Needs the type and the count read above. Nothing here sets `canBuy` back to true.
    if (itemType == ItemType::SPECIAL && totalCount > 0) canBuy = false;
    return *this;
}

void ItemContext::readCount(const Json& told) {
    // Null and an empty text are refused by name, so that they aren't taken for a real count of 0.
    // A count of -5 becomes 0 and uncounted, while 250,000,000 is cut to 100,000,000 and still
    // counted.
    isCounted = told.toNumber() >= 0 && !told.isNull() && told != Json("");
    totalCount = isCounted ? static_cast<unsigned>(std::min<double>(told.toNumber(), fields::MOST)) : 0;
}

Json ItemContext::toObject() const {
    return Json::object({{"item_id", id},
                         {"name", name},
                         {"total_count", totalCount},
                         {"description", description},
                         {"free_use", freeUse}});
}

Json ItemContext::toUseObject() const {
    return Json::object({{"item_id", id}, {"use_count", useCount}, {"free_use", freeUse}});
}
