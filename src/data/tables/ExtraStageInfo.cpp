/*
 * Turns rows of extrastageinfo into contexts, either the one with a given area_id or the whole
 * table, which gives an empty vector when it has no rows.
 */
#include "data/tables/ExtraStageInfo.h"

std::optional<ExtraStageInfoContext> ExtraStageInfo::getCtx(int areaId) {
    const Json row = ExtraStageInfo().findone({{"area_id", areaId}});
    return row.isNull() ? std::nullopt : std::optional(ExtraStageInfoContext().fromObject(row));
}

std::vector<ExtraStageInfoContext> ExtraStageInfo::fetch() {
    std::vector<ExtraStageInfoContext> areas;
    for (const Json& row : ExtraStageInfo().find({}, "area_id")) {
        areas.push_back(ExtraStageInfoContext().fromObject(row));
    }
    return areas;
}
