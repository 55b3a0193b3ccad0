#include "puzzle/rules/items/ShuffleTask.h"

#include "puzzle/rules/DrawnPlay.h"
#include "puzzle/rules/trace/TrailUtil.h"

using ShuffleTaskTest = DrawnPlay;

// Nothing new can come in past the bricks.
TEST_F(ShuffleTaskTest, FindsAnotherChainByItself) {
    play(R"(
        1B   2B   1B   2B   1B
        0    0    0    1    2
        1    2    1    2    1
    )");
    trace({{0, 1}, {1, 1}, {2, 1}});
    EXPECT_FALSE(TrailUtil::getEnableTrail());
    endTurn();
    EXPECT_TRUE(TrailUtil::getEnableTrail());
    EXPECT_EQ(FieldData::pieceSet.size(), 12U);
    EXPECT_EQ(cover(0, 0), 1130U);
    for (const Piece* piece : FieldData::pieceSet) {
        const Point cell = FieldData::getPiecePosById(piece->xId, piece->yId);
        EXPECT_TRUE(piece->x() == cell.x && piece->y() == cell.y && piece->alpha() == 1) << piece->xId << piece->yId;
    }
}

// Where money alone makes no chain; but keys always stay.
TEST_F(ShuffleTaskTest, MovesSpecialPiecesWhenItHasTo) {
    play("k 1!9 2!9 1+1 2? 1!9 2v");
    EXPECT_TRUE(TrailUtil::getEnableTrail());
    EXPECT_EQ(code(0, 0), 900U);
    for (const Piece* piece : FieldData::pieceSet) EXPECT_EQ(FieldData::getPiece(piece->xId, piece->yId), piece);
}
