#pragma once

#include <functional>

#include "data/WeeklyStageContext.h"
#include "ui/ScrollList.h"
#include "ui/TabContent.h"

// A week's ranking among friends and great persons. As long as the player has linked no network, this week's begins with a way
// to do so.
class WeeklyNormalRankings : public TabContent {
public:
    WeeklyNormalRankings(const WeeklyStageContext& week, int rankingWeek, std::function<void()> onLink);

private:
    Owned<ScrollList> _list;
};
