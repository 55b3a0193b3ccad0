#include <gtest/gtest.h>

#include "app/Content.h"
#include "platform/flow/Clock.h"
#include "player/Fumbler.h"
#include "puzzle/model/LevelDao.h"

namespace {

constexpr int PARTS = 10;

// A share of the stages at a time, every fifth of them: all things of the game are among them.
class RandomTouches : public testing::TestWithParam<int> {};

TEST_P(RandomTouches, LeaveEveryStagePlayable) {
    Clock::instance().setSinceEpoch(1);
    Random::instance().seed(1);
    loadContent();
    const int part = LevelDao::getItemNum() / PARTS;
    for (int level = GetParam() * part; level < (GetParam() + 1) * part; level += 5) {
        EXPECT_TRUE(Fumbler(1).fumble(level, 200)) << "stage " << level;
    }
}

INSTANTIATE_TEST_SUITE_P(Parts, RandomTouches, testing::Range(0, PARTS));

}  // namespace
