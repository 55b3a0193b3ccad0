#pragma once

#include <memory>
#include <vector>

#include "data/IContext.h"
#include "data/IPersonContext.h"
#include "data/UserContext.h"

// A friend's best on one level. His ids and name are plain.
struct RankingContext : IContext, IPersonContext {
    int rank = 0;  // the place in the list
    int highScore = 0;
    UserContext userCtx;  // what is known of him beside it

    // Also keeps whether a life can be sent to him.
    RankingContext& fromObject(const Json& object);
    Json toObject() const override;
};

// All of them on one level.
struct RankingContextSet : IContext {
    int levelID = 0;  // without the offset of the hard mode
    std::vector<std::shared_ptr<RankingContext>> collection;
    bool isSynced = false;

    RankingContextSet& fromArray(int levelId, const Json& ranking, bool synced = false);
    Json toObject() const override;
    Json toRankingOBject() const;  // as the table keeps it
    std::string toRankingSetJSON() const { return toRankingOBject().write(); }
};
