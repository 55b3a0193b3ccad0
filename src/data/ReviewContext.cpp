#include "data/ReviewContext.h"

#include "data/Fields.h"

ReviewContext& ReviewContext::fromObject(const Json& object) {
    text = fields::text(object, {"text"});
    attention = fields::text(object, {"attention"});
    force = object["force_flag"].toBool();
    return *this;
}
