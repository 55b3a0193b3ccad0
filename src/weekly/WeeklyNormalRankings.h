#pragma once

#include <functional>

#include "data/WeeklyStageContext.h"
#include "ui/ScrollList.h"
#include "ui/TabContent.h"

class WeeklyRankingArticle;

// A week's ranking among friends and great persons. As long as the player has linked no network, this week's begins
// with a way to do so.
class WeeklyNormalRankings : public TabContent {
public:
    WeeklyNormalRankings(const WeeklyStageContext& week, int rankingWeek, std::function<void()> onLink);

    void changeMyIcon(int iconID);

private:
    Owned<ScrollList> _list;
    WeeklyRankingArticle* _ownRow = nullptr;  // of the list
};
