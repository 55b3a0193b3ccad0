#include <cstdlib>
#include <random>

#include "player/ChainFinder.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/rules/DrawnPlay.h"

namespace {

// Boards that nobody would draw, on which everything meets everything.
class RandomBoardsTest : public DrawnPlay {
protected:
    unsigned below(unsigned limit) { return std::uniform_int_distribution<unsigned>(0, limit - 1)(chance); }

    template <std::size_t N>
    std::string oneOf(const char* const (&signs)[N]) {
        return signs[below(N)];
    }

    std::string drawCell(bool isInner) {
        static constexpr const char* PIECES[]{"b0", "b1", "b5", "d0", "d2", "p", "?", "+3", "-2", "!4", "v"};
        static constexpr const char* COVERS[]{"#", "##", "B", "H", "W", "F12", "R41", "g1", "g3", "G2", "M"};
        static constexpr const char* FLOORS[]{"*", "**", "~", "=", "%2", "%3", "%100"};
        if (below(12) == 0) return oneOf({".", "s", "S", "k"});
        std::string cell = std::to_string(below(stage.colorNum));
        if (below(3) == 0) cell += oneOf(PIECES);
        if (isInner && below(10) == 0) {
            cell += oneOf({"C", "c"});
        } else if (below(5) == 0) {
            cell += oneOf(COVERS);
        }
        return below(5) == 0 ? cell + oneOf(FLOORS) : cell;
    }

    std::string drawBoard() {
        stage = LevelVo();
        stage.colorNum = 2 + below(3);
        stage.targetScore = below(3) == 0 ? 3000 : 1'000'000;
        stage.shutterScore = 3000;
        stage.dynamiteProbability2 = stage.lock1Probability = stage.energy2Probability = below(3);
        stage.hatenaPieceRatio = stage.diamondPieceRatio = below(80);
        if (below(3) == 0) stage.gravityData = {1, -1, 1, 1, -1, -1, 1};
        saved.stageType = below(4) == 0 ? "weeklyStageMoney" : "normalStage";
        const unsigned columns = 3 + below(5), rows = 3 + below(5);
        std::string board;
        for (unsigned y = 0; y < rows; ++y, board += '\n') {
            for (unsigned x = 0; x < columns; ++x) {
                board += ' ' + drawCell(x > 0 && y > 0 && x + 1 < columns && y + 1 < rows);
            }
        }
        return board;
    }

    std::mt19937 chance;
};

bool isInItsCell(const Piece& piece) {
    const Point cell = FieldData::getPiecePosById(piece.xId, piece.yId);
    return piece.x() == cell.x && piece.y() == cell.y && piece.alpha() == 1 && piece.isVisible() && piece.parent();
}

bool isFired(unsigned code) {
    return PieceModeUtil::isEvolveFire(code) || PieceModeUtil::isEvolveFire2(code) || PieceModeUtil::isEvolveFirePerson(code) ||
           PieceModeUtil::isDynamiteFire(code);
}

void expectOrder() {
    const PuzzleView& field = *GameGlobal::puzzle;
    int seen = 0;
    for (const Sprite* layer : {&field.pieceCoinBase0, &field.pieceCoinBase1, &field.pieceOtherBase, &field.pieceBrightBase0,
                                &field.pieceBrightBase1}) {
        seen += layer->childCount();
    }
    EXPECT_EQ(seen, static_cast<int>(FieldData::pieceSet.size()));
    for (const Piece* piece : FieldData::pieceSet) {
        const unsigned code = FieldData::columnSet2[piece->xId][piece->yId];
        EXPECT_TRUE(FieldData::getPiece(piece->xId, piece->yId) == piece && isInItsCell(*piece)) << piece->mode;
        EXPECT_TRUE(code / 100 == piece->mode / 100 && !isFired(code)) << code << " for " << piece->mode;
        EXPECT_FALSE(piece->isTouched || piece->isTrailed) << piece->mode;
    }
    for (const Piece* cover : FieldData::allEnemySet) {
        const bool isPiece = FieldData::getPiece(cover->xId, cover->yId) == cover;
        EXPECT_TRUE(isInItsCell(*cover)) << cover->mode;
        EXPECT_TRUE(isPiece || FieldData::enemySet2[cover->xId][cover->yId] == cover->mode) << cover->mode;
    }
    for (std::size_t x = 0; x < FieldData::columnSet2.size(); ++x) {
        for (std::size_t y = 0; y < FieldData::columnSet2[x].size(); ++y) {
            const Piece* floor = FieldData::allRollPieceSet[x][y];
            EXPECT_EQ(floor == nullptr, FieldData::columnSet2[x][y] == 999);
            EXPECT_TRUE(!floor || isInItsCell(*floor)) << floor->mode;
        }
    }
}

}  // namespace

TEST_F(RandomBoardsTest, StayInOrder) {
    const char* const wanted = std::getenv("RANDOM_BOARDS");
    const unsigned count = wanted ? static_cast<unsigned>(std::atoi(wanted)) : 50;
    for (unsigned seed = 0; seed < count && !HasFailure(); ++seed) {
        chance.seed(seed);
        const std::string board = drawBoard();
        SCOPED_TRACE("board " + std::to_string(seed) + '\n' + board);
        saved.shuffleItemNum = saved.flipCoinItemNum = 1;
        play(board);
        for (int turn = 0; turn < 12 && stops == 0 && !HasFailure(); ++turn) {
            expectOrder();
            const auto item = turn == 3 ? GameCycle::Item::FLIP : GameCycle::Item::SHUFFLE;
            if ((turn != 3 && turn != 5) || !cycle->useItem(item)) {
                std::vector<Cell> chain;
                for (const Piece* piece : ChainFinder::best()) chain.push_back({piece->xId, piece->yId});
                trace(chain);
            }
            endTurn();
        }
    }
}
