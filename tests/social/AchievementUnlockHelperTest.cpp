/*
 * Runs the achievement check against chosen scores and stages and compares the ids that
 * GameServices has collected. Each case writes its figures to the User and Status tables, has
 * SelfStatus read them again and only then lets the check run, so the order of these calls
 * matters.
 */
#include "social/AchievementUnlockHelper.h"

#include "../api/Client.h"
#include "data/SelfStatus.h"
#include "data/tables/Status.h"
#include "data/tables/User.h"
#include "platform/data/Settings.h"
#include "platform/services/GameServices.h"
#include "social/GooglePlayGameHelper.h"

namespace {

struct AchievementUnlockHelperTest : Client {
    AchievementUnlockHelperTest() {
        // Gives each achievement its own name as its id, so that the expected strings below can be
        // read.
        for (const std::string name : {"earn1", "earn10", "earn100", "earn1000", "earn5000", "stage1", "stage10",
                                       "stage50", "stage100", "stage145"}) {
            Settings::instance().set("achievement." + name, name);
        }
        GameServices::instance().error.clear();
    }
    static std::string earned(int score, int clearedLevel) {
        User().update({{"memid", SelfStatus::getInstance().memid()}}, {{"total_score", score}});
        Status().update({}, {{"cleared_stage", clearedLevel}});
        SelfStatus::getInstance().update();
        AchievementUnlockHelper::check();
        std::string all;
        // Taking the list leaves an empty one behind, so a call reports its own unlocks and none
        // from before.
        for (const std::string& id : std::exchange(GameServices::instance().unlocked, {})) all += id + " ";
        return all;
    }
};

TEST_F(AchievementUnlockHelperTest, WhatThePlayerHasReachedIsUnlockedOnceHeIsSignedIn) {
    EXPECT_EQ(earned(10'000, 9), "");
    GooglePlayGameHelper::getInstance().signIn();
    RunLoop::instance().advanceFrames(2);
    EXPECT_EQ(earned(0, 0), "");
    EXPECT_EQ(earned(1, 0), "stage1 ");
    // One point and one stage short: 10'000 points bring earn1, and 9 cleared stages bring
    // stage10.
    EXPECT_EQ(earned(9'999, 8), "stage1 ");
    EXPECT_EQ(earned(10'000, 9), "earn1 stage1 stage10 ");
    EXPECT_EQ(earned(50'000'000, 144),
              "earn5000 earn1000 earn100 earn10 earn1 stage1 stage10 stage50 stage100 stage145 ");
}

}  // namespace
