/*
 * Turns carousels many times over and checks that everything they carry ends up registered in one
 * cell and drawn in the same place. A carousel moves coins, tiles, fences and blocks, which
 * FieldData keeps in separate layers, and can move another carousel. Each run of the task is
 * followed by 12 frames, in which the movement finishes before positions are read.
 */
#include "puzzle/rules/turnend/RotateCarouselTask.h"

#include "platform/flow/RunLoop.h"
#include "puzzle/rules/DrawnPlay.h"
#include "puzzle/rules/cycle/StateSaveTask.h"

class RotateCarouselTaskTest : public DrawnPlay {};

// They also carry each other, up to the edge of the field.
TEST_F(RotateCarouselTaskTest, NeighboursLeaveEverythingInItsCell) {
    play("1 2 0 1 0 2\n 2* C c 0 2 1\n 1 1 2** 0 1 2\n 2 2 1 1g1 2 0");
    const std::size_t pieces = FieldData::pieceSet.size();
    for (int turn = 0; turn < 30; ++turn) {
        Task::run<RotateCarouselTask>();
        RunLoop::instance().advanceFrames(12);
        for (int xId = 0; xId < 6; ++xId) {
            for (int yId = 0; yId < 4; ++yId) {
                // The four layers of a cell. An object moved in its layer without its own xId and
                // yId, or the other way round, shows up here.
                for (const Piece* object : {FieldData::getPiece(xId, yId), FieldData::bgPieceSet[xId][yId],
                                            FieldData::allRollPieceSet[xId][yId], FieldData::getEnemy(xId, yId)}) {
                    if (!object) continue;
                    EXPECT_EQ((Cell{object->xId, object->yId}), (Cell{xId, yId}));
                    EXPECT_EQ((Point{object->x(), object->y()}), FieldData::getPiecePosById(xId, yId)) << turn;
                }
                const Piece* block = FieldData::getEnemy(xId, yId);
                // The code of what covers the cell must follow the block that moved, and be 0
                // where none is.
                EXPECT_EQ(cover(xId, yId), block ? block->mode : 0);
            }
        }
    }
    EXPECT_EQ(FieldData::pieceSet.size(), pieces);
}

TEST_F(RotateCarouselTaskTest, APlayGoesOnWithOneAtTheEdge) {
    play("1 2 0 1 0 2\n 2 C c 0 2 1\n 1 1 2 0 1 2\n 2 2 1 1 2 0");
    const auto isAtEdge = [](const Piece* carousel) {
        return carousel->yId == 0 || carousel->yId == 3 || carousel->xId == 0 || carousel->xId == 5;
    };
    // Two carousels side by side carry each other outward. The limit of six turns keeps the loop
    // from running forever if they never get there.
    for (int turn = 0; std::ranges::none_of(FieldData::carouselPieceSet, isAtEdge); ++turn) {
        ASSERT_LT(turn, 6);
        Task::run<RotateCarouselTask>();
        RunLoop::instance().advanceFrames(12);
    }
    StateSaveTask::save(GameStateData::ABNORMAL_END);
    // The saved board holds a carousel on the border, where part of the ring around it lies
    // outside the field, and must still load.
    EXPECT_TRUE(resume());
}

TEST_F(RotateCarouselTaskTest, CarriesWhatIsStillOnItsWayDown) {
    stage.colorNum = 1;
    play(R"(
        1    2    1    2    1    2    0
        2    1    2    1    2    1    0
        1    2    1    1C   1C   2    0
        2    1    2    1    2    1    2
        1    2    0    2    1    2    1
        2    1    0    1    2    1    2
        1    2    0    2    1    2    1
    )");
    // The coins above fall down column 2, past the carousel at (3, 2), whose ring takes in the
    // cells (2, 1) and (2, 2).
    trace({{2, 4}, {2, 5}, {2, 6}});
    while (!cycle->isWaitingForTrail()) RunLoop::instance().advanceFrame();
    // A second chain, traced as soon as input is allowed, ends the turn and so turns the carousels
    // while the column may still be falling.
    trace({{6, 0}, {6, 1}, {6, 2}});
    endTurn();
    for (const Piece* piece : FieldData::pieceSet) {
        EXPECT_EQ((Point{piece->x(), piece->y()}), FieldData::getPiecePosById(piece->xId, piece->yId));
    }
}
