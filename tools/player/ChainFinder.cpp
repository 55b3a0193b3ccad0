#include "ChainFinder.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/trace/PieceLink.h"

namespace {

constexpr std::size_t SHORTEST = 3;  // two are no chain, however much they are worth

bool isWanted(const Piece& piece) {
    return std::ranges::any_of(PuzzleClearConditionInfo::getAllConditions(), [&](const ConditionItemData& condition) {
        return !condition.getResult() && condition.matchByColor(piece.colorId) && condition.matchByMode(piece.mode);
    });
}

// A tile is worth some coins more, or less where the chain would turn it back; a dynamite the more, the sooner it runs out.
int valueOf(const Piece& piece) {
    constexpr int COIN = 1, TILE = 4, DYNAMITE = 12;
    int value = COIN;
    if (const Piece* tile = FieldData::getRollPiece(piece.xId, piece.yId)) {
        value += tile->mode == PieceMode::ROLL_MODE4 ? -TILE : TILE;
    }
    if (PieceModeUtil::isDynamiteMode(piece.mode) && !PieceModeUtil::isDynamiteFire(piece.mode)) {
        value += DYNAMITE / static_cast<int>(piece.mode - PieceMode::DYNAMITE_MODE);
    }
    // What is wanted decides between chains of the same worth, and in the last turn before anything else: to go for it
    // earlier brings less of everything.
    constexpr int WORTH = 10, LAST_CHANCE = 30;
    const bool isLastTurn = !PuzzlePlayInfo::stageData->isTimed() && GameGlobal::turnLogic.currentTurnNum == 1;
    return WORTH * value + isWanted(piece) * (isLastTurn ? LAST_CHANCE : 1);
}

}  // namespace

ChainFinder::Chain ChainFinder::best() {
    ChainFinder finder;
    for (const Piece* piece : finder._pieces) {
        constexpr int STEPS = 2000;
        finder._stepsLeft = STEPS;
        Chain chain{piece};
        finder.extend(chain, valueOf(*piece));
    }
    return finder._best;
}

ChainFinder::ChainFinder() {
    std::ranges::copy_if(FieldData::pieceSet, std::back_inserter(_pieces),
                         [](const Piece* p) { return pieceLink::canBegin(*p); });
}

void ChainFinder::extend(Chain& chain, int value) {
    if (chain.size() >= SHORTEST && (_best.empty() || value > _bestValue)) {
        _best = chain;
        _bestValue = value;
    }
    if (--_stepsLeft < 0 || chain.size() >= longest) return;
    for (const Piece* next : _pieces) {
        if (std::ranges::find(chain, next) == chain.end() && pieceLink::check2Piece(*chain.back(), *next)) {
            chain.push_back(next);
            extend(chain, value + valueOf(*next));
            chain.pop_back();
        }
    }
}
