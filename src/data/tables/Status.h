#pragma once

#include "data/StatusContext.h"
#include "data/tables/ARModel.h"

class Status : public ARModel {
public:
    Status() : ARModel("status") {}

    static StatusContext getCtx(const std::string& memid);
    static bool checkMemid(const std::string& memid);  // false when the databases are another player's
    static std::string storedMemid();                  // whose they are; empty for nobody's
};
