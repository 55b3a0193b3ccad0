/*
 * Looks up what is kept of special stage events, one row for an event_id.
 */
#pragma once

#include <optional>

#include "data/SpecialStageInfoContext.h"
#include "data/tables/ARModel.h"

class SpecialStageInfo : public ARModel {
public:
    SpecialStageInfo() : ARModel("specialstageinfo") {}

    static std::optional<SpecialStageInfoContext> getCtx(std::string_view eventId);
};
