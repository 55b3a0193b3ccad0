/*
 * Compares the player's earnings and cleared level with two tables of thresholds and unlocks each
 * achievement reached. check() runs both comparisons; either can also run alone.
 */
#include "social/AchievementUnlockHelper.h"

#include <span>

#include "api/StatusAPI.h"
#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "social/GooglePlayGameHelper.h"

namespace {

// id is a function, called only once its threshold is reached.
struct Achievement {
    std::int64_t threshold;
    std::string (*id)();
};

constexpr Achievement EARNINGS[]{{50'000'000, CoreConfig::PLAY_ACHIEVEMENT_EARN5000},
                                 {10'000'000, CoreConfig::PLAY_ACHIEVEMENT_EARN1000},
                                 {1'000'000, CoreConfig::PLAY_ACHIEVEMENT_EARN100},
                                 {100'000, CoreConfig::PLAY_ACHIEVEMENT_EARN10},
                                 {10'000, CoreConfig::PLAY_ACHIEVEMENT_EARN1}};
// Levels count from 0, so a cleared level 9 stands for ten stages and 144 for 145.
constexpr Achievement LEVELS[]{{0, CoreConfig::PLAY_ACHIEVEMENT_STAGE1},
                               {9, CoreConfig::PLAY_ACHIEVEMENT_STAGE10},
                               {49, CoreConfig::PLAY_ACHIEVEMENT_STAGE50},
                               {99, CoreConfig::PLAY_ACHIEVEMENT_STAGE100},
                               {144, CoreConfig::PLAY_ACHIEVEMENT_STAGE145}};

// Doesn't stop at the first hit: earnings of 250,000 pass both 100,000 and 10,000 and unlock the
// two, so the order of a table doesn't matter.
void unlock(std::span<const Achievement> achievements, std::int64_t reached) {
    for (const Achievement& achievement : achievements) {
        if (reached >= achievement.threshold) GooglePlayGameHelper::getInstance().unlockAchievement(achievement.id());
    }
}

}  // namespace

void AchievementUnlockHelper::check() {
    checkEarned();
    checkLevel();
}

void AchievementUnlockHelper::checkEarned() {
    unlock(EARNINGS, static_cast<std::int64_t>(SelfStatus::getInstance().getContext().totalScore));
}

void AchievementUnlockHelper::checkLevel() {
    StatusAPI& status = StatusAPI::getInstance();
    if (status.getTotalScore() > 0) unlock(LEVELS, status.getCleardLevel());  // a cleared level 0 looks like none
}
