#pragma once

#include <cstdint>

#include "data/IContext.h"

// The player's lives, and the clock that brings them back. Its times are whole seconds since the epoch.
struct LifeContext : IContext {
    std::string memid;
    int life = 0;
    int maxLife = 0;
    std::int64_t lifeCounterStartTime = 0;  // 0 while no life is on its way
    std::int64_t lifeCounterComplete = 0;
    std::int64_t lifeRecoverdTime = 0;  // when the lives last rose
    int tempUsedLife = 0;               // at stake while a lost play may still be continued
    std::int64_t tempUsedLifeTime = 0;  // since when, in milliseconds
    std::int64_t lastShareTime = 0;     // in milliseconds
    bool increaseLifeFlag = false;      // the life for sharing has still to be given
    bool isSynced = false;

    LifeContext& fromObject(const Json& row);
    Json toObject() const override;
};
