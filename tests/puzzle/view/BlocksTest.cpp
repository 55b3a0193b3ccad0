/*
 * Checks how the special pieces turn a numeric mode into open sides, hit points or turns, and how
 * that number changes when they are hit, rotated or counted. The tests take a piece from the
 * factory of a TestBoard, act on it directly and read its state back. Where a change takes time,
 * RunLoop is stepped by hand, so a delay is measured in frames.
 */
#include <gtest/gtest.h>

#include "platform/flow/RunLoop.h"
#include "puzzle/view/TestBoard.h"
#include "puzzle/view/pieces/CarouselPiece.h"
#include "puzzle/view/pieces/DynamitePiece.h"
#include "puzzle/view/pieces/EnergyPiece.h"
#include "puzzle/view/pieces/FencePiece.h"
#include "puzzle/view/pieces/GlassPiece.h"
#include "puzzle/view/pieces/GoldenShutterPiece.h"
#include "puzzle/view/pieces/RollPiece.h"

namespace {

class BlocksTest : public testing::Test {
protected:
    // Sets the mode after initialize() and before evolve(), so that evolve() runs with the wanted
    // mode in place.
    template <class T>
    T& get(std::string_view id, unsigned mode = 0) {
        T& piece = board.parts.get<T>(id);
        piece.initialize();
        piece.mode = mode;
        piece.evolve();
        return piece;
    }

    TestBoard board;
};

// Writes a side's number at its own place or a dash, so sides 0 and 3 give "0--3--".
std::string openSides(const FencePiece& fence) {
    std::string sides;
    for (int side = 0; side < 6; ++side) sides += fence.existSlot(side) ? static_cast<char>('0' + side) : '-';
    return sides;
}

}  // namespace

TEST_F(BlocksTest, FencesOpenTheirSidesAndTurnThem) {
    // The last digit acts as a turn: 1400 opens sides 0 and 3, and 1402 the same pair two sides
    // on, 2 and 5.
    const struct {
        unsigned code;
        const char* sides;
    } cases[]{{1400, "0--3--"}, {1402, "--2--5"}, {1413, "---3--"}, {1425, "0----5"},
              {1434, "0---45"}, {1441, "-1234-"}, {1455, "01-345"}, {1462, "01-34-"}};
    for (const auto& [code, sides] : cases) EXPECT_EQ(openSides(get<FencePiece>("fence1_", code)), sides) << code;
    // Starts at 1535 to catch the wrap: one turn has to give 1530, not 1536.
    auto& turning = get<FencePiece>("fence2_", 1535);
    ASSERT_TRUE(turning.enableRotate);
    turning.rotate();
    EXPECT_EQ(turning.mode, 1530U);
    EXPECT_EQ(openSides(turning), "012---");
}

TEST_F(BlocksTest, TilesTurnOverWithEveryHit) {
    // 1010 wears down to 1000 and then 0, while 1020 and 1030 take turns without end: three hits
    // on 1020 give 1030, four give 1020.
    const struct {
        unsigned code, hits, end;
    } cases[]{{1000, 1, 0},    {1010, 1, 1000}, {1010, 2, 0}, {1020, 3, 1030},
              {1020, 4, 1020}, {1030, 1, 1020}, {0, 1, 0}};
    for (const auto& [code, hits, end] : cases) {
        auto& tile = get<RollPiece>("hex_");
        tile.mode = code;
        tile.powerUp();
        FieldData::pushRollPiece(tile);
        for (unsigned i = 0; i < hits; ++i) tile.damage();
        EXPECT_EQ(tile.mode, end) << code;
        // A tile that is hit down to 0 leaves the list, but one that was 0 from the start stays in
        // it.
        EXPECT_EQ(FieldData::getAllRollPiece().empty(), end == 0 && code != 0) << code;
        // Otherwise a tile that is left over would spoil the check for an empty list in the next
        // case.
        FieldData::popRollPiece(tile);
    }
}

TEST_F(BlocksTest, ThickGlassLosesHitPoints) {
    enum Look { WHOLE = 3, CRACKED_TWICE = 5 };
    auto& glass = get<GlassPiece>("glass_", 1730);
    const auto& look = dynamic_cast<const FrameClip&>(glass.childAt(0));
    glass.powerDown(0.5);
    EXPECT_EQ(glass.hitPoint, 2);
    glass.mode = 1740;
    glass.powerDown(0.1);  // is seen before the first one
    EXPECT_EQ(glass.hitPoint, 1);
    EXPECT_EQ(look.currentFrame(), WHOLE);
    // At 60 frames a second the second blow shows after 6 frames and the first after 30. The late
    // one must not bring back a less broken look.
    for (int frame = 0; frame < 60; ++frame) {
        RunLoop::instance().advanceFrame();
        if (frame >= 10) EXPECT_EQ(look.currentFrame(), CRACKED_TWICE) << frame;
    }
}

TEST_F(BlocksTest, CarouselsCountTheirSteps) {
    auto& carousel = get<CarouselPiece>("ferris_", 10123);
    // A step isn't a plain subtraction of one: the first takes 19 off the mode, the next two
    // together 4.
    carousel.rotate(-1);
    EXPECT_EQ(carousel.mode, 10104U);
    carousel.rotate(-1);
    carousel.rotate(-1);
    EXPECT_EQ(carousel.mode, 10100U);
}

TEST_F(BlocksTest, EnergyFliesInFrontOfTheFooter) {
    auto& energy = get<EnergyPiece>("watch_");
    // Starts in a layer of the board, so that the move to effectBase can be seen.
    board.view->pieceOtherBase.addChild(energy);
    energy.vanish();
    RunLoop::instance().advanceFrames(10);
    EXPECT_EQ(energy.parent(), GameGlobal::effectBase);
    RunLoop::instance().advanceFrames(30);
    EXPECT_EQ(energy.parent(), nullptr);
}

TEST_F(BlocksTest, CountsStayWithinTheirLimits) {
    auto& energy = get<EnergyPiece>("watch_");
    // 710 gives 10, but 711 starts the negative turns with -1. Codes outside 701 to 720 give 5,
    // even when the turn before was -10.
    for (const auto& [code, turn] :
         {std::pair{703U, 3}, {710U, 10}, {711U, -1}, {720U, -10}, {699U, 5}, {700U, 5}, {721U, 5}}) {
        energy.setTurn(code);
        EXPECT_EQ(energy.turn, turn) << code;
    }

    auto& dynamite = get<DynamitePiece>("dynamite_");
    dynamite.setTurn(830);
    EXPECT_EQ(dynamite.turn, 30);
    dynamite.setTurn(831);
    EXPECT_EQ(dynamite.turn, 5);
    // With true, 97 is taken although it is above 30; had it fallen back to 5, countUp() wouldn't
    // end at 899.
    dynamite.setTurn(897, true);
    dynamite.countUp();
    EXPECT_EQ(dynamite.mode, 899U);
    dynamite.setTurn(801);
    dynamite.countDown();
    EXPECT_EQ(dynamite.mode, 800U);
    EXPECT_FALSE(dynamite.enabled);

    auto& shutter = get<GoldenShutterPiece>("golden_shutter_");
    shutter.setTurn(6002);
    EXPECT_TRUE(shutter.countDown(1));
    // One turn is left here, so taking three has to stop at 6000 and not go below it.
    EXPECT_FALSE(shutter.countDown(3));
    EXPECT_EQ(shutter.mode, 6000U);
}

// Its counter runs by itself, and so does the glow of a dynamite, while other pieces move on.
TEST_F(BlocksTest, AGoldenShutterCountsUpToItsNumber) {
    auto& shutter = board.parts.get<GoldenShutterPiece>("golden_shutter_");
    // The number is set before initialize(), the other way round than in get(), and the counter
    // then needs frames to reach 12.
    shutter.setTurn(6012);
    shutter.initialize();
    RunLoop::instance().advanceFrames(20);
    EXPECT_EQ(shutter.num(), 12);
}
