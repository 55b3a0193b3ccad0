/*
 * Checks that two failures at level 1 add up to 2, while one at level 0 sets the counter back to
 * 0.
 */
#include "api/StatusAPI.h"

#include <gtest/gtest.h>

#include "data/SelfStatus.h"
#include "data/tables/Status.h"

TEST(StatusAPI, CountsFailuresOfTheNextLevelOnly) {
    StatusAPI& status = StatusAPI::getInstance();
    status.updateLatestStageFlaild(1);
    status.updateLatestStageFlaild(1);
    EXPECT_EQ(Status::getCtx(SelfStatus::getInstance().memid()).latestStageFailed, 2);
    status.updateLatestStageFlaild(0);
    EXPECT_EQ(Status::getCtx(SelfStatus::getInstance().memid()).latestStageFailed, 0);
}
