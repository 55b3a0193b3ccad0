#include <gtest/gtest.h>

#include "puzzle/model/LevelDao.h"

// Without money to earn a play could be won at once.
TEST(StagesTest, EachLevelAsksForMoney) {
    LevelDao::loadBuiltIn();
    for (int level = 0; level < LevelDao::getItemNum(); ++level) {
        const auto stage = LevelDao::selectItem(level);
        ASSERT_TRUE(stage && stage->extraLevelVo) << level;
        EXPECT_GT(stage->targetScore, 0U) << level;
        EXPECT_GT(stage->extraLevelVo->targetScore, 0U) << "harder variant of " << level;
    }
}
