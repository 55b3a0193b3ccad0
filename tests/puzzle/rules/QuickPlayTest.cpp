#include "platform/flow/RunLoop.h"
#include "puzzle/rules/DrawnPlay.h"
#include "puzzle/view/pieces/TransformIcon.h"

namespace {

// A player who doesn't wait until everything has come to rest.
class QuickPlayTest : public DrawnPlay {
protected:
    void traceAtOnce(const std::vector<Cell>& cells) {
        while (!cycle->isWaitingForTrail()) RunLoop::instance().advanceFrame();
        trace(cells);
    }

    static void expectSeen() {
        for (const Piece* piece : FieldData::pieceSet) {
            EXPECT_TRUE(piece->isVisible()) << piece->xId << piece->yId;
            for (int i = 0; i < piece->childCount(); ++i) {
                const bool isFlickering =
                    dynamic_cast<TransformIcon*>(&piece->childAt(i)) && piece->childAt(i).isVisible();
                EXPECT_FALSE(isFlickering) << piece->xId << piece->yId;
            }
        }
    }
};

}  // namespace

// Whatever happened to them when they were erased.
TEST_F(QuickPlayTest, PiecesComeBackAsNew) {
    stage.colorNum = 1;
    stage.hatenaPieceDescription = "100";  // a change piece becomes a coin
    play(R"(
        0    0    0
        0    0    0
        0?   0?   0?
        0?   0?   0?
    )");
    traceAtOnce({{0, 0}, {1, 0}, {2, 0}});
    traceAtOnce({{0, 0}, {1, 0}, {2, 0}});  // before they are seen to fall
    endTurn();
    trace({{0, 2}, {1, 2}, {2, 2}});
    endTurn();
    RunLoop::instance().advanceFrames(60);
    expectSeen();

    trace({{0, 3}, {1, 3}, {2, 3}});
    traceAtOnce({{0, 3}, {1, 3}, {2, 3}});  // while they flicker
    RunLoop::instance().advanceFrames(30);
    traceAtOnce({{0, 0}, {1, 0}, {2, 0}});
    while (!cycle->isWaitingForTrail()) RunLoop::instance().advanceFrame();
    RunLoop::instance().advanceFrames(13);
    expectSeen();
}
