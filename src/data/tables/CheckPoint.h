#pragma once

#include <memory>
#include <vector>

#include "data/CheckPointContext.h"
#include "data/tables/ARModel.h"

class CheckPoint : public ARModel {
public:
    CheckPoint() : ARModel("checkpoints") {}

    static std::shared_ptr<CheckPointContext> getCtx(int checkPointId);  // null when there is none
    static std::vector<std::shared_ptr<CheckPointContext>> fetch();      // in the order of the way
};
