/*
 * Translates the answers about the daily card between JSON and structs. Each fromObject overwrites
 * its fields and returns the object itself, so that a fresh one can be filled and stored in one
 * expression; each toObject writes the same keys back. The play context does this for its list of
 * prizes through the item context.
 */
#include "data/DailyScratchContexts.h"

#include "data/Fields.h"

DailyScratchCheckContext& DailyScratchCheckContext::fromObject(const Json& object) {
    alreadyPlay = object["already_play"].toBool();
    listUrl = fields::text(object, {"list_url"});
    return *this;
}

Json DailyScratchCheckContext::toObject() const {
    return Json::object({{"already_play", alreadyPlay}, {"list_url", listUrl}});
}

DailyScratchPlayItemContext& DailyScratchPlayItemContext::fromObject(const Json& object) {
    itemId = fields::number(object, {"item_id"});
    itemName = fields::text(object, {"item_name"});
    giftCount = fields::count(object, {"gift_count"});
    return *this;
}

Json DailyScratchPlayItemContext::toObject() const {
    return Json::object({{"item_id", itemId}, {"item_name", itemName}, {"gift_count", giftCount}});
}

DailyScratchPlayContext& DailyScratchPlayContext::fromObject(const Json& object) {
    itemType = fields::text(object, {"item_type"});
    // Without this, reading into a used object would add the new prizes to the old ones.
    items.clear();
    // An empty array sets this to true, a missing list to false, though both leave items empty.
    hasItems = object["items"].isArray();
    for (const Json& item : object["items"].elements()) items.push_back(DailyScratchPlayItemContext().fromObject(item));
    rare = fields::number(object, {"rare"});
    itemSetId = fields::number(object, {"item_set_id"});
    itemSetName = fields::text(object, {"item_set_name"});
    itemSetDesc = fields::text(object, {"item_set_desc"});
    return *this;
}

Json DailyScratchPlayContext::toObject() const {
    // Keeps a list that was left out apart from an empty one when written back. Items that were
    // added without setting hasItems are written all the same.
    return Json::object({{"item_type", itemType},
                         {"items", hasItems || !items.empty() ? objectsOf(items) : Json()},
                         {"rare", rare},
                         {"item_set_id", itemSetId},
                         {"item_set_name", itemSetName},
                         {"item_set_desc", itemSetDesc}});
}
