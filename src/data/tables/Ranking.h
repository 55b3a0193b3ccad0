#pragma once

#include "data/RankingContext.h"
#include "data/tables/ARModel.h"

class Ranking : public ARModel {
public:
    Ranking() : ARModel("rankings") {}

    static RankingContextSet getCtx(int levelId);  // an empty one when nothing is kept
};
