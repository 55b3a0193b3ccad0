/*
 * Registers results of level 3 and checks what is kept in the local tables. The outcome arrives
 * inside the call, so no test here advances the run loop or needs a server.
 */
#include "api/LevelAPI.h"

#include <gtest/gtest.h>

#include "api/CallAPI.h"
#include "api/ItemAPI.h"
#include "api/StatusAPI.h"
#include "data/ItemID.h"
#include "data/LevelRegisterdContext.h"

namespace {

struct LevelAPITest : testing::Test {
    std::shared_ptr<LevelResultContext> result = std::make_shared<LevelResultContext>();

    // Reuses the one result of the fixture, so items that a test has put into it before are
    // registered as well.
    std::shared_ptr<LevelRegisterdContext> registerResult(std::string_view status, int score, int stars) {
        result->levelID = 3;
        result->status = status;
        result->score = score;
        result->getStar = stars;
        LevelAPI& api = LevelAPI::getInstance();
        const auto call = std::make_shared<CallAPI>(api, [&] { api.registerResult(result); });
        call->execute();
        EXPECT_TRUE(call->isCompleted()) << "inside the call";
        return call->context<LevelRegisterdContext>();
    }
};

TEST_F(LevelAPITest, KeepsTheBestOfALevel) {
    registerResult("clear", 1000, 2);
    const auto lost = registerResult("gameover", 5000, 0);
    // The answer tells the score of this play, 5000, as the highest, while the stored level keeps
    // 1000 from the play that was won.
    EXPECT_EQ(lost->highScore, 5000);
    EXPECT_EQ(lost->maxStar, 2);

    const auto level = LevelAPI::getInstance().getLevel(3);
    EXPECT_EQ(level->highScore, 1000) << "a lost play does not count";
    EXPECT_EQ(level->maxStar, 2);
    EXPECT_TRUE(level->isCleared);
    EXPECT_EQ(StatusAPI::getInstance().getCleardLevel(), 3);
}

TEST_F(LevelAPITest, TakesOffWhatWasUsed) {
    ItemAPI& items = ItemAPI::getInstance();
    items.setTotalCount(ItemID::FLIP_COIN, 2);
    items.setTotalCount(ItemID::SHUFFLE_CARD, 1);
    // Three coins are used and only two are there: the count must stop at 0, as an unsigned number
    // would otherwise wrap round to a huge one.
    result->useItems = {{ItemID::FLIP_COIN, 3}, {ItemID::SHUFFLE_CARD, 1}};
    registerResult("clear", 0, 1);
    EXPECT_EQ(items.getItem(ItemID::FLIP_COIN).totalCount, 0U);
    EXPECT_EQ(items.getItem(ItemID::SHUFFLE_CARD).totalCount, 1U) << "it lasts for ever";
}

}  // namespace
