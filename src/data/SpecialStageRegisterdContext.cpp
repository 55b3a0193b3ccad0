/*
 * Reads the server's answer into a record; the remaining items become ItemContext records in the
 * order in which the answer lists them.
 */
#include "data/SpecialStageRegisterdContext.h"

#include "data/Fields.h"

SpecialStageRegisterdContext& SpecialStageRegisterdContext::fromObject(const Json& answer) {
    for (const Json& item : answer["remain_items"].elements()) remainItems.push_back(ItemContext().fromObject(item));
    updateStars = answer["update_stars"].toBool();
    isFirstClear = answer["is_first_clear"].toBool();
    specialstageStars = fields::count(answer, {"specialstage_stars"});
    return *this;
}
