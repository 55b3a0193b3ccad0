#include <gtest/gtest.h>

#include "app/Content.h"
#include "data/CoreConfig.h"
#include "platform/window/Window.h"
#include "player/Player.h"

// A few of each area; all of them are replayed among the long tests.
TEST(Replay, StagesAreWonAsBefore) {
    loadContent();
    for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
        const std::vector<Recording> wins = Recording::storedWins(area);
        for (std::size_t i = 0; i < wins.size(); i += 15) {
            EXPECT_EQ(player::replay(wins[i]), wins[i].end)
                << "stage " << wins[i].level << "; after a change of rules run tools/check_stages";
        }
    }
}

TEST(Replay, WhatIsSeenChangesNothing) {
    const Window window({.width = 160, .height = 240, .isHidden = true});
    loadContent();
    const Recording win = Recording::storedWins(0).at(6);
    EXPECT_EQ(player::replay(win), win.end);
}

TEST(Replay, AnItemIsAMoveToo) {
    const Recording recording{
        .level = 7,
        .seed = 4'000'000'000,
        .firstItems = {10001, 10003},
        .stageType = "weeklyStage",
        .colors = {2, 0, 1, 3},
        .end = {true, 12'000, 99},
        .moves = {{.cells = {{2, 3}, {2, 4}, {3, 3}}, .waited = 95}, {.itemId = 10004, .waited = 61}}};
    const auto read = Recording::read(recording.write());
    ASSERT_TRUE(read);
    EXPECT_EQ(read->write(), recording.write());
    EXPECT_EQ(read->moves, recording.moves);
    EXPECT_FALSE(Recording::read("------\nLevel :3\n"));
}
