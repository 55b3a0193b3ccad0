/*
 * Reads the two texts and the force flag of a review request from JSON and writes them under the
 * same keys.
 */
#include "data/ReviewContext.h"

#include "data/Fields.h"

ReviewContext& ReviewContext::fromObject(const Json& object) {
    text = fields::text(object, {"text"});
    attention = fields::text(object, {"attention"});
    force = object["force_flag"].toBool();
    return *this;
}

Json ReviewContext::toObject() const {
    return Json::object({{"text", text}, {"attention", attention}, {"force_flag", force}});
}
