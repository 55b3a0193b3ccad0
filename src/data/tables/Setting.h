#pragma once

#include "data/SettingContext.h"
#include "data/tables/ARModel.h"

class Setting : public ARModel {
public:
    Setting() : ARModel("settings") {}

    static SettingContext getCtx(const std::string& memid);
    static void saveFromContext(const SettingContext& setting);  // only into a row that is there
};
