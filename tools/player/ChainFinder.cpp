#include "ChainFinder.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/rules/trace/PieceLink.h"

namespace {

constexpr std::size_t SHORTEST = 3;  // two are no chain, however much they are worth

// A tile is worth some coins more, or less where the chain would turn it back.
int valueOf(const Piece& piece) {
    constexpr int COIN = 1, TILE = 4;
    const Piece* tile = FieldData::getRollPiece(piece.xId, piece.yId);
    if (!tile) return COIN;
    return tile->mode == 1030 ? COIN - TILE : COIN + TILE;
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
    std::ranges::copy_if(FieldData::pieceSet, std::back_inserter(_pieces), [](const Piece* p) { return PieceLink::canBegin(*p); });
}

void ChainFinder::extend(Chain& chain, int value) {
    if (chain.size() >= SHORTEST && (_best.empty() || value > _bestValue)) {
        _best = chain;
        _bestValue = value;
    }
    if (--_stepsLeft < 0 || chain.size() >= longest) return;
    for (const Piece* next : _pieces) {
        if (std::ranges::find(chain, next) == chain.end() && PieceLink::check2Piece(*chain.back(), *next)) {
            chain.push_back(next);
            extend(chain, value + valueOf(*next));
            chain.pop_back();
        }
    }
}
