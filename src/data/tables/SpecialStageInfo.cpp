/*
 * Finds a special stage event by its event_id, and gives nullopt without a row.
 */
#include "data/tables/SpecialStageInfo.h"

std::optional<SpecialStageInfoContext> SpecialStageInfo::getCtx(std::string_view eventId) {
    const Json row = SpecialStageInfo().findone({{"event_id", eventId}});
    return row.isNull() ? std::nullopt : std::optional(SpecialStageInfoContext().fromObject(row));
}
