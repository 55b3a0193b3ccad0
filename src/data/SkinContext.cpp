/*
 * Reads a skin's id from JSON and writes it under the same key.
 */
#include "data/SkinContext.h"

#include "data/Fields.h"

SkinContext& SkinContext::fromObject(const Json& object) {
    skinID = fields::text(object, {"skin_id"});
    return *this;
}

Json SkinContext::toObject() const {
    return Json::object({{"skin_id", skinID}});
}
