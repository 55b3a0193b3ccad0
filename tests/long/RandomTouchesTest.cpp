#include <gtest/gtest.h>

#include "app/Content.h"
#include "platform/flow/Clock.h"
#include "player/Fumbler.h"
#include "puzzle/model/LevelDao.h"

TEST(RandomTouches, LeaveEveryStagePlayable) {
    Clock::instance().setSinceEpoch(1);
    Random::instance().seed(1);
    loadContent();
    for (int level = 0; level < LevelDao::getItemNum(); ++level) {
        EXPECT_TRUE(Fumbler(1).fumble(level, 200)) << "stage " << level;
    }
}
