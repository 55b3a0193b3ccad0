/*
 * Builds whole boards from small stages and checks the cells, layers, place on the screen and
 * effects that come out. A test fills a LevelVo, hands it to a TestBoard and reads the result from
 * FieldData or the view. Falling, dimming and shaking are followed by advancing RunLoop, and a
 * test also waits until their traces are gone.
 */
#include "puzzle/view/board/PuzzleView.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "platform/flow/RunLoop.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/view/TestBoard.h"

TEST(PuzzleViewTest, BuildsEveryCellOfTheStage) {
    LevelVo stage;
    stage.horizontalNum = 4;
    stage.verticalNum = 3;
    // The lists go row by row with four entries to a row, so entry 7 of pieceData, 1115, belongs
    // to column 3 of row 1.
    stage.mapData = {1, 0, 3, 1, 1, 1, 1, 1, 1, 1, 1, 1};
    stage.pieceData = {100, 100, 351, 400, 805, 713, 600, 1115, 900, 5000, 0, 223};
    stage.enemyData = {0, 1100, 0, 1431, 0, 0, 0, 0, 0, 0, 6004, 1105};
    stage.rollData = {1010};
    TestBoard board(stage);

    // Takes the column first, unlike the lists of the stage.
    const auto code = [](int xId, int yId) { return FieldData::columnSet2[xId][yId]; };
    // 100 leaves the color open, so 100, 101 and 102 are all right.
    EXPECT_TRUE(code(0, 0) >= 100 && code(0, 0) < 103);
    // The map has 0 here, so the 100 in pieceData makes no piece.
    EXPECT_EQ(code(1, 0), 999U);
    EXPECT_EQ(code(2, 0), 301U);
    // Of 351, the set keeps 301, and the 5 goes to updateType.
    EXPECT_EQ(FieldData::getPiece(2, 0)->updateType, 5);
    EXPECT_EQ(code(3, 0), 401U);
    EXPECT_EQ(code(0, 1), 801U);
    EXPECT_EQ(FieldData::getPiece(0, 1)->mode, 805U);
    EXPECT_EQ(code(1, 1), 713U);
    EXPECT_EQ(code(3, 1), 1115U);
    // 1115 comes from pieceData but counts as an enemy, too: both lookups give one object, while
    // the enemy set stays 0.
    EXPECT_EQ(FieldData::getEnemy(3, 1), FieldData::getPiece(3, 1));
    EXPECT_EQ(FieldData::enemySet2[3][1], 0U);
    EXPECT_EQ(code(0, 2), 900U);
    EXPECT_EQ(PuzzleOperationInfo::keyIconState, PuzzleOperationInfo::KEY_ICON_EXIST);
    EXPECT_EQ(code(2, 2), 0U);
    EXPECT_EQ(code(3, 2), 201U);

    // 1100 is listed for the cell that the map leaves out.
    EXPECT_EQ(FieldData::enemySet2[1][0], 0U);
    EXPECT_EQ(FieldData::enemySet2[3][0], 1431U);
    EXPECT_EQ(FieldData::enemySet2[2][2], 6004U);
    EXPECT_EQ(FieldData::enemySet2[3][2], 0U);

    // rollData is shorter than the map; cells past its end get no tile.
    EXPECT_EQ(FieldData::getAllRollPiece().size(), 1U);
    EXPECT_EQ(FieldData::allRollPieceSet[1][0], nullptr);
    EXPECT_NE(FieldData::getFramePiece(2, 0), nullptr);
    EXPECT_EQ(FieldData::getFramePiece(0, 0), nullptr);
}

TEST(PuzzleViewTest, CentersTheBoardWhateverItsShape) {
    const struct {
        unsigned columns;
        double x;
    } cases[]{{7, 103}, {6, 139}, {5, 175}, {4, 211}, {3, 247}};
    // A column less moves the view 36 to the right, half of the 72 that a column takes up on the
    // screen.
    for (const auto& [columns, x] : cases) {
        LevelVo stage;
        stage.horizontalNum = columns;
        TestBoard board(stage);
        EXPECT_EQ(board.view->x(), x);
        EXPECT_EQ(board.view->scaleX(), 0.875);
        const Rectangle tiles = board.view->rollBase.boundsIn(*board.view);
        // The bounds are in the view's own measure, so they are scaled before y is added.
        EXPECT_NEAR(board.view->y() + (tiles.y + tiles.height / 2) * 0.875, 437, 1);
    }
}

TEST(PuzzleViewTest, OneSeedGivesOneBoard) {
    LevelVo stage;
    stage.pieceData.assign(49, 100);
    const auto codes = [&stage](unsigned seed) {
        TestBoard board(stage, seed);
        // Returned as a copy, since ~TestBoard() disposes of the field data.
        return FieldData::columnSet2;
    };
    EXPECT_EQ(codes(7), codes(7));
    EXPECT_NE(codes(7), codes(8));
}

TEST(PuzzleViewTest, ACellFallsAwayWithAllItsLayers) {
    LevelVo stage;
    stage.mapData.assign(49, 1);
    // A cell of 2 needs the same update twice: the first loosens it, the second makes it fall.
    stage.mapData[0] = 2;
    stage.rollData = {1000};
    stage.enemyData = {1400};
    TestBoard board(stage);
    FieldData::updateMapData(0, 0, 1);
    FieldData::mapItemDataSet[0][0].updateMotion();
    EXPECT_FALSE(FieldData::isAllErase());

    const DisplayObject& floor = dynamic_cast<Sprite&>(*FieldData::allRollPieceSet[0][0]).childAt(0);
    // A set drops repeated values, so ten entries after ten frames mean that the floor stood
    // elsewhere in each frame.
    std::set<double> places;
    for (int i = 0; i < 10; ++i) {
        RunLoop::instance().advanceFrame();
        places.insert(floor.x());
    }
    EXPECT_EQ(places.size(), 10U) << "its floor doesn't wobble";

    FieldData::updateMapData(0, 0, 1);
    FieldData::mapItemDataSet[0][0].updateMotion();

    EXPECT_EQ(FieldData::columnSet2[0][0], 999U);
    EXPECT_TRUE(FieldData::isAllErase());
    EXPECT_EQ(FieldData::getFence(0, 0), nullptr);
    EXPECT_EQ(FieldData::getFramePiece(0, 0), nullptr);
    RunLoop::instance().advanceFrames(60);
    EXPECT_EQ(GameGlobal::effectBase->childCount(), 0);
}

TEST(PuzzleViewTest, HeaderAndFooterAreDimmedWithTheBoard) {
    const TestBoard board;
    board.view->effects.brightEffect();
    RunLoop::instance().advanceFrames(30);
    // Stops the test here if there is no filter, as the next line reads from it.
    ASSERT_TRUE(GameGlobal::bgBase->filter());
    EXPECT_EQ(GameGlobal::bgBase->filter()->matrix()[0], 0.5);
    RunLoop::instance().advanceFrames(60);
    EXPECT_FALSE(GameGlobal::bgBase->filter());
}

TEST(PuzzleViewTest, AShakenScreenShowsNoEdges) {
    const TestBoard board;
    board.view->effects.damage();
    for (int frame = 0; frame < 60; ++frame) {
        // The container must cover the stage at both corners: moved 5 to the right without being
        // enlarged, its left corner would be at 5 and show an edge.
        const Point corner = GameGlobal::container->toStage({0, 0}), other = GameGlobal::container->toStage({640, 960});
        EXPECT_LE(std::max(corner.x, corner.y), 0.5) << frame;
        EXPECT_GE(std::min(other.x - 640, other.y - 960), -0.5) << frame;
        RunLoop::instance().advanceFrame();
    }
    RunLoop::instance().advanceFrames(60);
    // A point away from the origin would also give away a scale that was left behind.
    EXPECT_EQ(GameGlobal::container->toStage({5, 7}), (Point{5, 7}));
}
