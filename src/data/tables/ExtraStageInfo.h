/*
 * Looks up what is kept of the extra areas, with at most one row for an area_id.
 */
#pragma once

#include <optional>
#include <vector>

#include "data/ExtraStageInfoContext.h"
#include "data/tables/ARModel.h"

class ExtraStageInfo : public ARModel {
public:
    ExtraStageInfo() : ARModel("extrastageinfo") {}

    // Empty when the area has no row.
    static std::optional<ExtraStageInfoContext> getCtx(int areaId);
    static std::vector<ExtraStageInfoContext> fetch();  // in the order of the areas
};
