/*
 * Plays boards drawn from a seed and checks rules that have to hold on each of them, instead of
 * the outcome of one known position. One test looks before each turn whether the lists, the grids
 * of codes and the sprites still agree. The other plays each turn twice, the second time resumed
 * from the save and broken by pauses, and compares what is saved afterwards. Boards and pauses
 * come from the same seeded generator, so the number in the trace is enough to repeat a failure.
 */
#include "platform/flow/RunLoop.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/RandomPlay.h"

using RandomBoardsTest = RandomPlay;

namespace {

bool isInItsCell(const Piece& piece) {
    const Point cell = FieldData::getPiecePosById(piece.xId, piece.yId);
    return piece.x() == cell.x && piece.y() == cell.y && piece.alpha() == 1 && piece.isVisible() && piece.parent();
}

bool isFired(unsigned code) {
    return PieceModeUtil::isEvolveFire(code) || PieceModeUtil::isEvolveFire2(code) ||
           PieceModeUtil::isEvolveFirePerson(code) || PieceModeUtil::isDynamiteFire(code);
}

// The order of the lists, in which chance picks and carousels turn, and which pieces a shuffle moves first.
void forgetWhatNoSaveHolds() {
    // Sorted by row, then by column. Without this the first run of a turn would pick from lists in
    // the order its history left them, and the same random numbers could hit other pieces after
    // resuming.
    for (auto* list : {&FieldData::pieceSet, &FieldData::rollPieceSet, &FieldData::allEnemySet,
                       &FieldData::lockPieceSet, &FieldData::glassPieceSet, &FieldData::carouselPieceSet}) {
        std::ranges::sort(*list, {}, [](const Piece* piece) { return std::pair(piece->yId, piece->xId); });
    }
    for (Piece* piece : FieldData::pieceSet) {
        const bool isPlain = PieceModeUtil::isNormalMode(piece->mode) || PieceModeUtil::isDiamondMode(piece->mode);
        piece->isArrangedByFirst = !isPlain && piece->colorId >= 0;
    }
}

void expectOrder() {
    const PuzzleView& field = *GameGlobal::puzzle;
    int seen = 0;
    // A sprite that stays on a layer after its piece has left pieceSet makes the sum too large,
    // and a piece on none of these layers makes it too small.
    for (const Sprite* layer : {&field.pieceCoinBase0, &field.pieceCoinBase1, &field.pieceOtherBase,
                                &field.pieceBrightBase0, &field.pieceBrightBase1}) {
        seen += layer->childCount();
    }
    EXPECT_EQ(seen, static_cast<int>(FieldData::pieceSet.size()));
    for (const Piece* piece : FieldData::pieceSet) {
        const unsigned code = FieldData::columnSet2[piece->xId][piece->yId];
        EXPECT_TRUE(FieldData::getPiece(piece->xId, piece->yId) == piece && isInItsCell(*piece)) << piece->mode;
        // Only the hundreds must agree, because a mode can also hold a direction: 201 in the grid
        // fits a piece of mode 230, as both give 2.
        EXPECT_TRUE(code / 100 == piece->mode / 100 && !isFired(code)) << code << " for " << piece->mode;
        EXPECT_FALSE(piece->isTouched || piece->isTrailed) << piece->mode;
    }
    for (const Piece* cover : FieldData::allEnemySet) {
        // An entry of this list is either the piece of its cell itself or lies over one, and only
        // then must enemySet2 hold its mode.
        const bool isPiece = FieldData::getPiece(cover->xId, cover->yId) == cover;
        EXPECT_TRUE(isInItsCell(*cover)) << cover->mode;
        EXPECT_TRUE(isPiece || FieldData::enemySet2[cover->xId][cover->yId] == cover->mode) << cover->mode;
    }
    for (std::size_t x = 0; x < FieldData::columnSet2.size(); ++x) {
        for (std::size_t y = 0; y < FieldData::columnSet2[x].size(); ++y) {
            const Piece* floor = FieldData::allRollPieceSet[x][y];
            // This works both ways: a cell with code 999 has no floor, and any other cell has one.
            EXPECT_EQ(floor == nullptr, FieldData::columnSet2[x][y] == 999);
            // The message is built only on failure, which needs a floor, so the null pointer is
            // not followed here.
            EXPECT_TRUE(!floor || isInItsCell(*floor)) << floor->mode;
        }
    }
}

}  // namespace

TEST_F(RandomBoardsTest, StayInOrder) {
    for (unsigned seed = 0; seed < countOfBoards(50) && !HasFailure(); ++seed) {
        const std::string board = drawBoard(seed);
        SCOPED_TRACE("board " + std::to_string(seed) + '\n' + board);
        // Given anew for each board, so that turns 3 and 5 have something to use.
        saved.shuffleItemNum = saved.flipCoinItemNum = 1;
        play(board);
        for (int turn = 0; turn < 12 && stops == 0 && !HasFailure(); ++turn) {
            expectOrder();
            const auto item = turn == 3 ? GameCycle::Item::FLIP : GameCycle::Item::SHUFFLE;
            // On other turns the item is not even tried. On turns 3 and 5 a chain is traced only
            // if the item is refused, so each turn does something.
            if ((turn != 3 && turn != 5) || !cycle->useItem(item)) trace(bestChain());
            endTurn();
        }
    }
}

// Neither a closed game nor interruptions in the middle of a turn change what becomes of it.
TEST_F(RandomBoardsTest, GoOnAsIfNothingHadHappened) {
    constexpr int LANDING = 90;
    for (unsigned seed = 0; seed < countOfBoards(10) && !HasFailure(); ++seed) {
        const std::string board = drawBoard(seed);
        SCOPED_TRACE("board " + std::to_string(seed) + '\n' + board);
        play(board);
        for (int turn = 0; turn < 6 && stops == 0 && !HasFailure(); ++turn) {
            forgetWhatNoSaveHolds();
            const std::vector<Cell> chain = bestChain();
            // The generator is copied before the turn draws from it, since the second run needs
            // the same numbers for the same new pieces.
            const SFMT draws = PuzzlePlayInfo::mt;
            const Json before = GameStateData::getObj(GameStateData::ABNORMAL_END);
            trace(chain);
            endTurn();
            const Json after = GameStateData::getObj(GameStateData::ABNORMAL_END);
            const int ends = stops;

            ASSERT_TRUE(resume(before));
            expectSame(GameStateData::getObj(GameStateData::ABNORMAL_END), before);
            // This comes after resuming, so that numbers drawn while the board was set up do not
            // count.
            PuzzlePlayInfo::mt = draws;
            trace(chain);
            // Each pass advances at least one frame, so pauses only delay the turn. They are drawn
            // from the board's own generator and leave the game's numbers untouched.
            while (!cycle->isWaitingForTrail() && stops == 0) {
                if (below(10) == 0) {
                    cycle->pause();
                    RunLoop::instance().advanceFrames(static_cast<int>(below(100)));
                    EXPECT_FALSE(cycle->useItem(GameCycle::Item::SHUFFLE));
                    cycle->resume();
                }
                RunLoop::instance().advanceFrame();
            }
            RunLoop::instance().advanceFrames(LANDING);
            EXPECT_EQ(stops, ends);
            // The next turn continues from this resumed game, so differences could also add up
            // over the turns.
            expectSame(GameStateData::getObj(GameStateData::ABNORMAL_END), after);
        }
    }
}
