#pragma once

#include <string_view>

#include "data/WeeklyRankingContext.h"
#include "weekly/LayeredArticle.h"

// How many players of the country have reached how much.
class WeeklyRangeArticle : public LayeredArticle {
public:
    static constexpr double HEIGHT = 74;

    WeeklyRangeArticle(double top, const WeeklyNationalRangeContext& range, std::string_view stageMode);
};
