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

bool hasTileToTurn(const Piece& piece) {
    const Piece* tile = FieldData::getRollPiece(piece.xId, piece.yId);
    return tile && tile->mode != PieceMode::ROLL_MODE4;
}

// A tile is worth some coins more, or less where the chain would turn it back; a dynamite the more, the sooner it runs out.
int valueOf(const Piece& piece) {
    constexpr int COIN = 1, TILE = 4, DYNAMITE = 12;
    int value = COIN;
    if (FieldData::getRollPiece(piece.xId, piece.yId)) value += hasTileToTurn(piece) ? TILE : -TILE;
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
    constexpr int STEPS = 2000;
    for (const Piece* piece : finder._pieces) finder.follow(*piece, STEPS);
    return finder._best;
}

// What is still to be done draws the eye first. Where no chain begins, he looks on.
ChainFinder::Chain ChainFinder::seenAt(int places, std::mt19937& eyes) {
    constexpr int STEPS = 40;
    ChainFinder finder;
    Chain starts = finder._pieces;
    std::ranges::shuffle(starts, eyes);
    std::ranges::stable_partition(starts, [](const Piece* piece) { return isWanted(*piece) || hasTileToTurn(*piece); });
    for (const Piece* piece : starts) {
        if (--places < 0 && !finder._best.empty()) break;
        finder.follow(*piece, STEPS);
    }
    return finder._best;
}

ChainFinder::ChainFinder() {
    std::ranges::copy_if(FieldData::pieceSet, std::back_inserter(_pieces),
                         [](const Piece* p) { return pieceLink::canBegin(*p); });
}

void ChainFinder::follow(const Piece& first, int steps) {
    _stepsLeft = steps;
    Chain chain{&first};
    extend(chain, valueOf(first));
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
