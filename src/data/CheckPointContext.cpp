/*
 * Reads a checkpoint from a row, leaving the part it shares with other places on the map to
 * mapFromObject.
 */
#include "data/CheckPointContext.h"

#include "data/Fields.h"

CheckPointContext& CheckPointContext::fromObject(const Json& row) {
    checkPointID = fields::number(row, {"checkpoint_id"});
    requireStar = fields::number(row, {"require_star"});
    requireFriend = fields::number(row, {"require_friend"});
    // Any number but 0 means opened.
    isOpened = fields::number(row, {"opened"}) != 0;
    isSynced = fields::flag(row, {"synced"});
    mapFromObject(row);
    return *this;
}
