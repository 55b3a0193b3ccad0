#pragma once

#include <memory>
#include <vector>

#include "data/IContext.h"
#include "data/ItemContext.h"
#include "data/RankingContext.h"

// The best of a level once a play has been registered.
struct LevelRegisterdContext : IContext {
    int levelID = 0;
    int highScore = 0;
    int maxStar = 0;

    // What only an answer of the server says.
    bool isCleared = false;
    bool updateHighScore = false;
    bool dataConflict = false;
    std::shared_ptr<const RankingContextSet> rankings;  // null when nothing was said of them
    std::vector<ItemContext> remainItems;

    LevelRegisterdContext& fromObject(const Json& answer);  // which doesn't say the level: it is set before
    Json toObject() const override;
};
