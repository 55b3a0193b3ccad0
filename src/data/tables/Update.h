#pragma once

#include <optional>

#include "data/UpdateContxt.h"
#include "data/tables/ARModel.h"

class Update : public ARModel {
public:
    Update() : ARModel("updates") {}

    static std::optional<UpdateContxt> getCtx(const std::string& memid);
    static unsigned numberOf(std::string version);     // "2.7.0" is 270
    static bool isInReview(const std::string& memid);  // the stores don't sell this version yet
};
