#include "platform/flow/RunLoop.h"
#include "player/Finger.h"
#include "puzzle/rules/RandomPlay.h"
#include "puzzle/view/pieces/BasicPiece.h"
#include "puzzle/view/pieces/TransformIcon.h"

namespace {

// A player who doesn't wait until everything has come to rest.
class QuickPlayTest : public RandomPlay {
protected:
    struct Turn {
        std::vector<Cell> chain;
        Json outcome;
    };

    void traceAtOnce(const std::vector<Cell>& cells) {
        waitForTrace();
        trace(cells);
    }

    void waitForTrace() {
        while (!cycle->isWaitingForTrail() && stops == 0) RunLoop::instance().advanceFrame();
    }

    // What is saved, and what else rules read.
    static Json state() {
        Json state = GameStateData::getObj(GameStateData::ABNORMAL_END), marks = Json::array();
        for (const auto* list : {&FieldData::pieceSet, &FieldData::allEnemySet}) {
            for (const Piece* piece : *list) {
                const auto* money = dynamic_cast<const BasicPiece*>(piece);
                marks.push(Json::array({piece->xId, piece->yId, piece->hitPoint, piece->diagonalAngle,
                                        piece->isTouched || piece->isTrailed || (money && money->isCalculated)}));
            }
        }
        state.set("marks", marks);
        return state;
    }

    // Before each chain everything has landed, and no motion is left.
    std::vector<Turn> playCalmly(std::string_view board, const std::vector<std::vector<Cell>>& chains = {}) {
        constexpr int LONGEST_MOTION = 240, TURNS = 12;
        std::vector<Turn> turns;
        play(board);
        while (stops == 0 && turns.size() < (chains.empty() ? TURNS : chains.size())) {
            turns.push_back({.chain = chains.empty() ? bestChain() : chains[turns.size()]});
            trace(turns.back().chain);
            endTurn();
            RunLoop::instance().advanceFrames(LONGEST_MOTION);
            turns.back().outcome = state();
        }
        return turns;
    }

    // The same chains as soon as the game takes them, or in the midst of a motion, by hands of any speed.
    void playQuickly(std::string_view board, const std::vector<Turn>& turns) {
        play(board);
        for (const auto& [chain, outcome] : turns) {
            if (below(2) == 0) RunLoop::instance().advanceFrames(static_cast<int>(below(100)));
            finger::framesAPlace = 1 + static_cast<int>(below(8));
            finger::eventsAFrame = below(2) == 0 ? 1 : 100;
            for (int tries = 0; drag(chain).empty() && tries < 100; ++tries) {
                waitForTrace();  // its last piece was still far above
            }
            RunLoop::instance().advanceFrame();
            waitForTrace();
            expectSame(state(), outcome);
            if (HasFailure()) return;
        }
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

// Rules wait for no motion, and none takes back what has gone on without it.
TEST_F(QuickPlayTest, BringsWhatACalmOneDoes) {
    for (unsigned seed = 0; seed < countOfBoards(20) && !HasFailure(); ++seed) {
        const std::string board = drawBoard(seed);
        SCOPED_TRACE("board " + std::to_string(seed) + '\n' + board);
        playQuickly(board, playCalmly(board));
    }
}

// What chance brings too seldom: a chain over a person who has just come out of a change piece, and glass that the next
// chain hits before the color of a distant person does.
TEST_F(QuickPlayTest, BringsItInRareCases) {
    const struct {
        unsigned colors;
        std::string_view board;
        std::vector<std::vector<Cell>> chains;
    } cases[]{{1,
               R"(
                   0    0    0    0
                   0    0    0    0
                   0    0    0    0
                   0    0    0?   0
               )",
               {{{0, 3}, {1, 3}, {2, 3}}, {{0, 3}, {1, 3}, {2, 3}}}},
              {3,
               R"(
                   1    2    1    2    1    2    0
                   2    1    2    1    2    1    1g3
                   1    2    1    2    1    1    2
                   2    1    2    1    2    1    2
                   1    2    1    1    2    2    1
                   2    1    2    1    1    2    2
                   0p   0    0    1    2    1    1
               )",
               {{{0, 6}, {1, 6}, {2, 6}}, {{5, 1}, {5, 2}, {5, 3}}, {{3, 4}, {3, 5}, {3, 6}}}}};
    stage.hatenaPieceDescription = "0,0,0,100";
    for (const auto& [colors, board, chains] : cases) {
        stage.colorNum = colors;
        const std::vector<Turn> turns = playCalmly(board, chains);
        for (int hand = 0; hand < 20 && !HasFailure(); ++hand) playQuickly(board, turns);
    }
}

// The finger leaves him and comes back while he still flickers.
TEST_F(QuickPlayTest, ANewPersonJoinsAChainOnce) {
    stage.colorNum = 1;
    stage.hatenaPieceDescription = "0,0,0,100";
    play(R"(
        0    0    0    0
        0    0    0    0
        0    0    0?   0
        0    0    0    0
    )");
    traceAtOnce({{1, 2}, {2, 2}, {3, 2}});
    waitForTrace();
    EXPECT_EQ(drag({{2, 1}, {2, 2}, {3, 2}, {3, 3}, {2, 2}}), "21 22 32 33 ");
}
