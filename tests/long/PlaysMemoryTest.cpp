/*
 * Replays stored wins in one process and checks that heap, running motions and textures don't
 * grow. The first round fills what stays after first use, and only growth beyond it counts.
 */
#include <gtest/gtest.h>
#include <malloc.h>

#include "app/Content.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Owner.h"
#include "platform/flow/Worker.h"
#include "platform/motion/TweenClock.h"
#include "platform/window/Window.h"
#include "player/IdleGpu.h"
#include "player/Player.h"

namespace {

void playEachStage(int times) {
    // Static, so the recordings are read in the first round and don't count as growth in later
    // ones.
    static const std::vector<Recording> wins = Recording::storedWins(0);
    for (; times > 0; --times) {
        for (const Recording& win : wins) {
            EXPECT_EQ(player::replay(win), win.end) << win.level;
            freeReleased();
        }
    }
}

}  // namespace

TEST(PlaysMemoryTest, TwoHundredPlaysLeaveNothingBehind) {
    loadContent();
    playEachStage(1);                // every letter has been used once
    Worker::instance().finishAll();  // and every sound read, which is done beside the game
    const std::size_t memory = mallinfo2().uordblks, motions = TweenClock::realTime().playing();
    playEachStage(3);
    // The slack of 500,000 bytes is for all three rounds together, not for each play.
    EXPECT_LT(mallinfo2().uordblks, memory + 500'000);
    EXPECT_EQ(TweenClock::realTime().playing(), motions);
}

TEST(PlaysMemoryTest, TexturesGoWithTheirPlay) {
    const Window window({.isHidden = true});
    idleGpu::begin();
    loadContent();
    // Draws first, so that the statistics belong to the stage as it is now.
    const auto textureBytes = [] {
        Stage::instance().draw();
        return Stage::instance().statistics().textureBytes;
    };
    playEachStage(1);
    const std::size_t bytes = textureBytes();
    EXPECT_GT(bytes, 0U);
    playEachStage(1);
    EXPECT_EQ(textureBytes(), bytes);
}
