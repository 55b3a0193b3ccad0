/*
 * Reads saved plays that may be damaged. Each test changes some keys of one valid save and looks
 * at what is made of it: contents that can't be played refuse the whole save, whereas counts out
 * of range are only brought back into it.
 */
#include "puzzle/model/GameStateData.h"

#include <gtest/gtest.h>

namespace {

Json save() {
    Json object = LevelVo().getObj();
    object.set("pieceData", Json::array({103, 251, 8052, 7033, 5001, 1105}));
    object.set("enemyData", Json::array({1465, 0, 6003}));
    // The fourth number of a goal is what has been reached so far, here 4 of 30.
    object.set("cod", "[[100,10,30,4]]");
    object.set("currentTurnNum", 4);
    object.set("totalScore", 1200);
    object.set("stageType", "normalStage");
    object.set("endType", "abnormalEnd");
    return object;
}

}  // namespace

TEST(GameStateDataTest, RefusesWhatCouldNotBePlayed) {
    // If the unchanged save were refused, every case below would pass for the wrong reason.
    ASSERT_TRUE(GameStateData::fromObj(save()));
    const struct {
        const char* key;
        Json value;
    } faults[]{
        {"horizontalNum", 8},
        {"verticalNum", 0},
        {"colorNum", 5},
        {"turnNum", -1},
        {"level", 600},
        {"pieceData", Json::array({104})},  // a fifth color
        {"pieceData", Json::array({805})},  // dynamite that lacks its own
        {"pieceData", Json::array({8055})},
        {"pieceData", "103"},
        {"enemyData", Json::array({1470})},  // no such fence
        {"enemyData", Json::array({1406})},
        {"enemyData", Json::array({10006})},  // a carousel that is turned too far
        {"cod", "[[100,4,30]]"},
        {"cod", "[[100"},
        {"stageType", "someStage"},
        {"onetimeItemId", 51004},
    };
    // Each case starts from a fresh save, so that one fault alone must be enough for the refusal.
    for (const auto& [key, value] : faults) {
        Json object = save();
        object.set(key, value);
        EXPECT_EQ(GameStateData::fromObj(object), nullptr) << key << " " << value.write();
    }
    EXPECT_EQ(GameStateData::fromObj("text"), nullptr);
}

// They are taken from the beginning of their level, which a time attack doesn't have.
TEST(GameStateDataTest, OnlyLevelsHaveLessons) {
    Json object = save();
    object.set("isPlayingTutorial", true);
    // The same flag is kept for a normal stage, which shows that it's the kind of stage that drops
    // it below.
    EXPECT_TRUE(GameStateData::fromObj(object)->isPlayingTutorial);
    object.set("stageType", "weeklyStage");
    // A weekly stage has its own range of levels; a normal one is refused at 600 already.
    object.set("level", 10000);
    EXPECT_FALSE(GameStateData::fromObj(object)->isPlayingTutorial);
}

// A play goes on counting from these.
TEST(GameStateDataTest, KeepsCountsWithinReason) {
    Json object = save();
    for (const char* key : {"currentTurnNum", "totalCount", "continueCount", "flipCoinItemNum"}) {
        // This is the largest int, so a single further count would overflow it.
        object.set(key, 2147483647);
    }
    object.set("startTime", -5);
    object.set("shuffleItemNum", -1);
    const auto state = GameStateData::fromObj(object);
    ASSERT_TRUE(state);
    for (const int count : {state->currentTurnNum, state->totalCount, state->continueCount}) {
        EXPECT_LE(count, 1'000'000);
    }
    EXPECT_LE(state->flipCoinItemNum, 1'000'000U);
    EXPECT_EQ(state->shuffleItemNum, 0U);
    EXPECT_EQ(state->startTime, 0);

    // A new save for each score keeps the cases apart; the score comes back as the play would
    // begin with it.
    const auto scoreOf = [](int saved) {
        Json damaged = save();
        damaged.set("totalScore", saved);
        return GameStateData::fromObj(damaged)->totalScore;
    };
    EXPECT_EQ(scoreOf(-100), 0);
    EXPECT_EQ(scoreOf(1'234'567), 1'234'567);
    // The product is a double and can't overflow here. It stays below the largest int only if the
    // score was cut to less than about 1.79 billion, which leaves room for a bonus of a fifth.
    EXPECT_LT(scoreOf(2147483647) * 1.2, 2147483647);
}
