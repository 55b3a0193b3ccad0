#pragma once

#include <memory>
#include <vector>

#include "data/LevelContext.h"
#include "data/tables/ARModel.h"

class Level : public ARModel {
public:
    Level() : ARModel("levels") {}

    static std::shared_ptr<LevelContext> getCtx(int levelId);  // null when there is no such level
    static std::vector<std::shared_ptr<LevelContext>> fetch(int start = 0, int count = -1);  // from one on, in order
};
