/*
 * Replays stored wins and checks that they still end as recorded, so a change in the rules of play
 * shows up here. Further tests compare a replay under an open window with the stored end, and send
 * a recording through its text form and back.
 */
#include <gtest/gtest.h>

#include "app/Content.h"
#include "data/CoreConfig.h"
#include "platform/window/Window.h"
#include "player/Player.h"

// One case for each area.
class StoredWins : public testing::TestWithParam<int> {};

TEST_P(StoredWins, AreWonAgain) {
    loadContent();
    // AREA_LEVEL_ID holds the last level id of an area. Ids start at 0, so the first area has one
    // level more than its last id; the others have the difference to the area before.
    const int area = GetParam(), last = CoreConfig::AREA_LEVEL_ID.at(static_cast<std::size_t>(area));
    const int levels = area == 0 ? last + 1 : last - CoreConfig::AREA_LEVEL_ID.at(static_cast<std::size_t>(area - 1));
    const std::vector<Recording> wins = Recording::storedWins(area);
    EXPECT_EQ(static_cast<int>(wins.size()), 2 * levels);  // with the harder variants
    for (const Recording& win : wins) EXPECT_TRUE(win.end.isWin) << "stage " << win.level;
    const std::string changed = player::changedEnds(wins);
    EXPECT_TRUE(changed.empty()) << changed;
}

INSTANTIATE_TEST_SUITE_P(Replay, StoredWins, testing::Range(0, CoreConfig::AREA_NUM));

TEST(Replay, WhatIsSeenChangesNothing) {
    // The window is opened before the content is loaded and stays hidden.
    const Window window({.width = 160, .height = 240, .isHidden = true});
    loadContent();
    const Recording win = Recording::storedWins(0).at(6);
    EXPECT_EQ(player::replay(win), win.end);
}

TEST(Replay, AnItemIsAMoveToo) {
    // The seed is beyond the range of a signed 32-bit integer, and the second move has an item in
    // place of cells. Both must survive the text form.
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
