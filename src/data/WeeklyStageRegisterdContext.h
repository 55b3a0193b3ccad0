#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/IContext.h"
#include "data/ItemContext.h"
#include "data/WeeklyRankingContext.h"

// What the server says of a weekly result.
struct WeeklyStageRegisterdContext : IContext {
    bool isBestScore = false;
    std::vector<std::string> overtakeMemids;
    std::shared_ptr<const WeeklyRankingContextSet>
        thisWeekRankings;  // of the play's week; null when nothing was said of it
    std::vector<ItemContext> remainItems;

    // The first one who is no rival.
    bool isOvertakeFriend = false;
    std::string overtakeFriendId;

    WeeklyStageRegisterdContext& fromObject(const Json& answer);
    Json toObject() const override;
};
