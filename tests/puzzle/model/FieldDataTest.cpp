/*
 * Checks the static board data on a stage of default size, filled by hand. The fixture sets the
 * stage, seeds the play with 1 and lets each test register pieces that it owns itself. Tests then
 * ask for neighbours, steps, covers and random picks, so what they see depends on what was pushed
 * before and on how many numbers have been drawn.
 */
#include "puzzle/model/FieldData.h"

#include <gtest/gtest.h>

#include <deque>
#include <stdexcept>

#include "puzzle/model/PuzzlePlayInfo.h"

namespace {

class FieldDataTest : public testing::Test {
protected:
    FieldDataTest() {
        PuzzlePlayInfo::stageData = std::make_shared<LevelVo>();
        PuzzlePlayInfo::readyGame(1);
        FieldData::init();
    }
    // This body runs before the members are destroyed, so the field is emptied while the pieces it
    // points to still exist.
    ~FieldDataTest() override { FieldData::dispose(); }

    Piece& put(int xId, int yId, unsigned mode) {
        Piece& piece = pieces.emplace_back();
        piece.setPosition(xId, yId);
        piece.mode = mode;
        // The last digit of a piece's code is its color: 102 has color 2.
        piece.colorId = static_cast<int>(mode % 10);
        return piece;
    }
    Piece& push(int xId, int yId, unsigned mode) {
        Piece& piece = put(xId, yId, mode);
        FieldData::push(piece);
        return piece;
    }

    // A deque doesn't move its elements when it grows at the end, so the references handed out and
    // the pointers in the field stay valid.
    std::deque<Piece> pieces;
};

}  // namespace

TEST_F(FieldDataTest, KnowsTheNeighboursOfACell) {
    // Odd columns lie half a cell higher. From (2,3) the next columns are touched in rows 3 and 4,
    // from (3,3) in rows 2 and 3.
    const struct {
        int x, y;
        std::vector<std::array<int, 2>> neighbours;
    } cases[]{{0, 0, {{0, 1}, {1, 0}, {1, 1}}},
              {1, 0, {{0, 0}, {1, 1}, {2, 0}}},
              {2, 3, {{1, 3}, {1, 4}, {2, 2}, {2, 4}, {3, 3}, {3, 4}}},
              {3, 3, {{2, 2}, {2, 3}, {3, 2}, {3, 4}, {4, 2}, {4, 3}}}};
    for (const auto& c : cases) {
        std::vector<std::array<int, 2>> found;
        for (int x = 0; x < 7; ++x) {
            for (int y = 0; y < 7; ++y) {
                if (FieldData::_isNeighbor(c.x, c.y, x, y)) found.push_back({x, y});
            }
        }
        EXPECT_EQ(found, c.neighbours) << c.x << ", " << c.y;
    }
}

TEST_F(FieldDataTest, StepsAlongALineMayLeaveTheField) {
    using Cell = std::array<int, 2>;
    // The row changes only on some steps: up to the right, an odd column leads to the row above,
    // but an even one keeps its row, as (6,2) to (7,2). Callers have to check the result before
    // they look up a piece, as the lookup throws outside the field.
    EXPECT_EQ(FieldData::getDiagonalIdSet(1, 0, 60), (Cell{2, -1}));
    EXPECT_EQ(FieldData::getDiagonalIdSet(2, 6, 120), (Cell{3, 7}));
    EXPECT_EQ(FieldData::getDiagonalIdSet(6, 2, 60), (Cell{7, 2}));
    EXPECT_EQ(FieldData::getDiagonalIdSet(0, 2, 300), (Cell{-1, 2}));
    EXPECT_EQ(FieldData::getDiagonalIdSet(3, 2, 240), (Cell{2, 2}));
    EXPECT_EQ(FieldData::getPiecePosById(1, 0), (Point{82, -47}));
    EXPECT_THROW(FieldData::getPiece(7, 0), std::out_of_range);
    EXPECT_THROW(FieldData::getPiece(0, -1), std::out_of_range);
}

TEST_F(FieldDataTest, AFallingStoneIsPieceAndCover) {
    Piece& fence = put(2, 2, 1400);
    FieldData::pushEnemy(fence);
    // The stone is entered in both lists, while the fence already covers the same cell. Each
    // getter must then choose between two covers, and the plain one gives the fence.
    Piece& stone = push(2, 2, 1105);
    FieldData::pushEnemy(stone);
    EXPECT_EQ(FieldData::getEnemy(2, 2), &fence);
    EXPECT_EQ(FieldData::getEnemyExceptFence(2, 2), &stone);
    EXPECT_EQ(FieldData::getEnemyExceptDropLock(2, 2), &fence);
    EXPECT_EQ(FieldData::getExistErasablePieceNum(), 0);
    FieldData::pushVacant(2, 2, &stone);
    EXPECT_EQ(FieldData::getEnemyExceptFence(2, 2), nullptr);
    EXPECT_TRUE(FieldData::pieceSet.empty());
}

// Every later draw of a play depends on how many this one takes.
TEST_F(FieldDataTest, GivesUpOnAnotherColorAfter32Draws) {
    push(0, 0, 102);
    push(1, 0, 202);
    SFMT expected(1);
    expected.next();  // whether the stage's color ratios hold
    // Color 2 is excluded and no other is on the board, so each draw fails until the limit.
    EXPECT_EQ(FieldData::getExistRandomColorId(2), -1);
    for (int i = 0; i < 32; ++i) expected.next();
    EXPECT_EQ(PuzzlePlayInfo::mt.next(), expected.next());
}

TEST_F(FieldDataTest, PicksDifferentTilesThatAreNotTurned) {
    // Two tiles are unturned (1000) and two turned (1030), so a request for three can yield only
    // two.
    for (int x = 0; x < 4; ++x) FieldData::pushRollPiece(put(x, 0, x < 2 ? 1000 : 1030));
    EXPECT_FALSE(FieldData::isAllErase());
    const auto picked = FieldData::getRandomRollPiece(3);
    ASSERT_EQ(picked.size(), 2U);
    EXPECT_NE(picked[0], picked[1]);
    for (const Piece* tile : picked) EXPECT_EQ(tile->mode, 1000U);
}
