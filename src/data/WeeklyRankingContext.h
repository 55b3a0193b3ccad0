#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "data/IContext.h"
#include "data/IPersonContext.h"

// A row of a week's ranking. The texts are plain.
struct WeeklyRankingContext : IContext, IPersonContext {
    int rank = 0;
    int score = 0;
    double fastestTime = 0;  // hundredths of a second
    int iconID = -1;         // in the national ranking
    int starLevel = 0;

    // Great persons who compete among the player's friends.
    static bool isRival(std::string_view memid) { return memid.find("ijin_") != memid.npos; }

    WeeklyRankingContext& fromObject(const Json& object);
    Json toObject() const override;
};

// All of them, best first.
struct WeeklyRankingContextSet : IContext {
    std::vector<std::shared_ptr<WeeklyRankingContext>> collection;

    WeeklyRankingContextSet& fromArray(const Json& rows);
    Json toObject() const override { return toRankingObject(); }
    Json toRankingObject() const { return Json::object({{"ranking", objectsOf(collection)}}); }
    std::string toRankingSetJSON() const { return toRankingObject().write(); }

    // Ids count from behind their last ":" on. Null when there is none.
    std::shared_ptr<WeeklyRankingContext> getRnkingContext(std::string_view memid) const;
};

// How many players of the country have a result between two: yen, or hundredths of a second.
struct WeeklyNationalRangeContext : IContext {
    int minScore = 0, maxScore = 0;
    int count = 0;

    WeeklyNationalRangeContext& fromObject(const Json& object);
    Json toObject() const override;
};
