#pragma once

#include "data/LifeContext.h"
#include "data/tables/ARModel.h"

class Life : public ARModel {
public:
    Life() : ARModel("lifes") {}

    static LifeContext getCtx(const std::string& memid);
    static void setLifeCount(const std::string& memid, int count,
                             bool synced = true);  // makes the row when there is none
};
