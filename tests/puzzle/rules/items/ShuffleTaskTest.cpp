/*
 * Shuffles boards, both when no chain is left and through the item, and checks that a chain exists
 * afterwards and that the pieces rest in their cells. A shuffle is an animation that takes many
 * frames, so several tests pause it midway and compare what comes out.
 */
#include "puzzle/rules/items/ShuffleTask.h"

#include "platform/flow/RunLoop.h"
#include "puzzle/rules/DrawnPlay.h"
#include "puzzle/rules/trace/TrailUtil.h"

namespace {

class ShuffleTaskTest : public DrawnPlay {
protected:
    // A piece at rest is drawn exactly at the place of its cell, visible and opaque. A shuffle or
    // a fall that was cut short would leave one of these behind.
    static void expectAtRest() {
        for (const Piece* piece : FieldData::pieceSet) {
            const Point cell = FieldData::getPiecePosById(piece->xId, piece->yId);
            EXPECT_TRUE(piece->x() == cell.x && piece->y() == cell.y) << piece->xId << piece->yId;
            EXPECT_TRUE(piece->isVisible() && piece->alpha() == 1) << piece->xId << piece->yId;
        }
    }
};

}  // namespace

// Nothing new can come in past the bricks.
TEST_F(ShuffleTaskTest, FindsAnotherChainByItself) {
    play(R"(
        1B   2B   1B   2B   1B
        0    0    0    1    2
        1    2    1    2    1
    )");
    // No three neighbours of one color are left below the bricks: the 1 at (3, 1) does not touch
    // the ones at (2, 2) and (4, 2), since odd columns sit half a cell higher. Fifteen pieces less
    // the three erased make the twelve expected below.
    trace({{0, 1}, {1, 1}, {2, 1}});
    EXPECT_FALSE(TrailUtil::getEnableTrail());
    endTurn();
    EXPECT_TRUE(TrailUtil::getEnableTrail());
    EXPECT_EQ(FieldData::pieceSet.size(), 12U);
    EXPECT_EQ(cover(0, 0), 1130U);
    expectAtRest();
}

// The announcement is cut short, and the pieces take the time that they need.
TEST_F(ShuffleTaskTest, APauseCostsNoFrame) {
    saved.shuffleItemNum = 1;
    // Counts the frames from the use of the item until a chain can be traced. Those that pass
    // during the pause are left out, so a pause of 7 must give the same number as a pause of 0.
    const auto framesWith = [this](int pausedAt, int pause) {
        play("0 1 0 1 0\n 1 0 1 1 1\n 0 1 0 1 0");
        cycle->useItem(GameCycle::Item::SHUFFLE);
        int frames = 0;
        for (; !cycle->isWaitingForTrail(); ++frames) {
            if (frames == pausedAt) {
                cycle->pause();
                RunLoop::instance().advanceFrames(pause);
                cycle->resume();
            }
            RunLoop::instance().advanceFrame();
        }
        return frames;
    };
    for (const int pausedAt : {50, 120}) EXPECT_EQ(framesWith(pausedAt, 7), framesWith(pausedAt, 0)) << pausedAt;
}

TEST_F(ShuffleTaskTest, APauseLeavesNoCoinWhereItWasFalling) {
    saved.shuffleItemNum = 1;
    for (const int pausedAt : {1, 10, 20}) {
        play("0 1 0 1 0\n 1 0 0 0 1\n 0 1 0 1 0\n 1 0 1 0 1");
        trace({{1, 1}, {2, 1}, {3, 1}});
        while (!cycle->isWaitingForTrail()) RunLoop::instance().advanceFrame();
        // The cycle takes input while coins may still be falling, so the shuffle starts on pieces
        // that are not yet in place.
        cycle->useItem(GameCycle::Item::SHUFFLE);
        RunLoop::instance().advanceFrames(pausedAt);
        cycle->pause();
        RunLoop::instance().advanceFrames(30);
        cycle->resume();
        endTurn();
        expectAtRest();
    }
}

// Where money alone makes no chain; but keys always stay.
TEST_F(ShuffleTaskTest, MovesSpecialPiecesWhenItHasTo) {
    // Colors 1 and 2 alternate along the single row, so no three neighbours match until the
    // opening has moved pieces that are not plain coins.
    play("k 1!9 2!9 1+1 2? 1!9 2v");
    EXPECT_TRUE(TrailUtil::getEnableTrail());
    EXPECT_EQ(code(0, 0), 900U);
    // The board and the piece must agree on the cell, or later lookups would find the wrong piece.
    for (const Piece* piece : FieldData::pieceSet) EXPECT_EQ(FieldData::getPiece(piece->xId, piece->yId), piece);
}
