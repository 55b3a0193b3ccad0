/*
 * Checks the life of money pieces: they become bills, fall, vanish and are used again. The tests
 * work on a board full of coins and change single cells. Falls and vanishing are driven by
 * TweenClock::gameFrames(), which the tests update themselves, apart from RunLoop.
 */
#include "puzzle/view/pieces/BasicPiece.h"

#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"
#include "platform/motion/TweenClock.h"
#include "puzzle/view/TestBoard.h"

namespace {

// The cell must hold a BasicPiece; the cast throws for another kind.
BasicPiece& coinAt(int xId, int yId) {
    return dynamic_cast<BasicPiece&>(*FieldData::getPiece(xId, yId));
}

LevelVo fullStage() {
    LevelVo stage;
    // Seven rows of seven.
    stage.pieceData.assign(49, 100);
    return stage;
}

// Gives the update at which the piece came to rest at y. Three updates in a row must find it
// there, so passing through doesn't count: still at 24, 25 and 26 gives 26 - 2 = 24. A piece that
// doesn't settle gives 198.
int framesUntilAt(const DropPiece& piece, double y) {
    int frames = 0;
    for (int still = 0; still < 3 && frames < 200; ++frames) {
        TweenClock::gameFrames().update();
        still = piece.y() == y ? still + 1 : 0;
    }
    return frames - 2;  // it rests for three
}

}  // namespace

TEST(BasicPieceTest, BillsPointAlongTheirLine) {
    TestBoard board(fullStage());
    for (int direction = 0; direction < 6; ++direction) {
        BasicPiece& bill = coinAt(direction, 3);
        board.view->updateBill(&bill, false, direction);
        // Direction 2 with color 1 gives mode 221 and an angle of 120, yet the column set has 201
        // for all directions.
        EXPECT_EQ(bill.mode, 200U + 10 * static_cast<unsigned>(direction) + static_cast<unsigned>(bill.colorId));
        EXPECT_EQ(bill.diagonalAngle, 60 * direction);
        EXPECT_EQ(FieldData::columnSet2[direction][3], 201U);
    }
}

TEST(BasicPieceTest, ANewUseIsACoinAgain) {
    TestBoard board(fullStage());
    BasicPiece& piece = coinAt(0, 0);
    board.view->updateBill2(&piece, false, 1);
    piece.isTrailed = true;
    piece.restore();
    piece.initialize();
    EXPECT_EQ(piece.rankId, 0U);
    EXPECT_EQ(piece.diagonalAngle, 0);
    EXPECT_FALSE(piece.isTrailed);
}

// The length of a fall decides when the next turn may begin.
TEST(DropPieceTest, FallsAsLongAsItsWayIs) {
    TestBoard board(fullStage());
    struct Case {
        int lastRow, row, newPieces;
        double seconds;
    };
    // The times fit 0.1 seconds a row with new pieces and 0.15 without, kept between 0.2 and 0.6:
    // three rows take 0.3 or 0.45, and five take 0.6, not 0.75.
    for (const Case& c : {Case{-1, 0, 1, 0.2}, Case{-1, 2, 3, 0.3}, Case{-1, 6, 7, 0.6}, Case{1, 2, 0, 0.2},
                          Case{0, 3, 0, 0.45}, Case{0, 5, 0, 0.6}}) {
        BasicPiece& piece = coinAt(0, 0);
        piece.initialize();
        piece.setPosition(0, c.lastRow);
        piece.yId = c.row;
        piece.lastYId = c.lastRow;
        EXPECT_DOUBLE_EQ(piece.dropById2(0, false, c.newPieces), c.seconds);
        // Adding 0.5 rounds to whole frames. The piece rests 12 frames after the time returned:
        // 0.45 seconds are 27 frames, so 39.
        EXPECT_EQ(framesUntilAt(piece, c.row * 95), static_cast<int>(c.seconds * 60 + 0.5) + 12);
    }
}

TEST(BasicPieceTest, ErasedMoneyGoesBackToItsPoolInGameFrames) {
    TestBoard board(fullStage());
    BasicPiece& piece = coinAt(0, 0);
    const std::string pool = piece.resourceId;
    piece.vanish(0.1, true);
    RunLoop::instance().advanceFrames(60);  // a paused play
    EXPECT_NE(piece.parent(), nullptr);
    for (int i = 0; i < 18; ++i) TweenClock::gameFrames().update();
    EXPECT_EQ(piece.parent(), nullptr);
    EXPECT_EQ(board.parts.getNumResources(pool), 1U);
}
