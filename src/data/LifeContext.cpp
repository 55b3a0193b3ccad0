/*
 * Reads the row of the player's lives and writes it back under the same keys. Missing times of the
 * life counter are filled from the clock, and a missing maximum comes from SelfStatus. The fields
 * depend on one another while reading, so their order matters.
 */
#include "data/LifeContext.h"

#include "data/CoreConfig.h"
#include "data/Fields.h"
#include "data/SelfStatus.h"
#include "platform/flow/Clock.h"

LifeContext& LifeContext::fromObject(const Json& row) {
    // The clock gives milliseconds, but the counter times are whole seconds: 5999 becomes 5.
    const std::int64_t now = Clock::instance().sinceEpoch() / 1000;
    memid = fields::text(row, {"memid"});
    life = fields::number(row, {"life"});
    maxLife = row.contains("max_life") ? row["max_life"].toInt() : SelfStatus::getInstance().MAX_LIFE();
    lifeCounterStartTime = fields::time(row, {"life_counter_start_time"}, now);
    // Needs lifeCounterStartTime from the line above, since without a stored end the counter runs
    // for one LIFE_INTERVAL from that start.
    lifeCounterComplete =
        fields::time(row, {"life_counter_complete"}, lifeCounterStartTime + CoreConfig::LIFE_INTERVAL());
    lifeRecoverdTime = fields::time(row, {"life_recoverd_time"}, now);
    tempUsedLife = fields::number(row, {"temp_used_life"});
    // This time and the share time stay in milliseconds, so `now` must not serve as their
    // fallback.
    tempUsedLifeTime = fields::time(row, {"temp_used_life_time"});
    lastShareTime = fields::time(row, {"last_share_time"});
    increaseLifeFlag = fields::flag(row, {"increase_life_flag"});
    isSynced = fields::flag(row, {"synced"});
    return *this;
}

Json LifeContext::toObject() const {
    return Json::object({{"memid", memid},
                         {"life", life},
                         {"max_life", maxLife},
                         {"life_counter_start_time", lifeCounterStartTime},
                         {"life_counter_complete", lifeCounterComplete},
                         {"life_recoverd_time", lifeRecoverdTime},
                         {"temp_used_life", tempUsedLife},
                         {"temp_used_life_time", tempUsedLifeTime},
                         {"synced", isSynced ? 1 : 0},
                         {"last_share_time", lastShareTime},
                         {"increase_life_flag", increaseLifeFlag ? 1 : 0}});
}
