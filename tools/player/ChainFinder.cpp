#include "ChainFinder.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/rules/PieceLink.h"

ChainFinder::Chain ChainFinder::longest() {
    ChainFinder finder;
    for (const Piece* piece : finder._pieces) {
        constexpr int STEPS = 2000;
        finder._stepsLeft = STEPS;
        Chain chain{piece};
        finder.extend(chain);
    }
    return finder._best;
}

ChainFinder::ChainFinder() {
    std::ranges::copy_if(FieldData::pieceSet, std::back_inserter(_pieces), [](const Piece* p) { return PieceLink::canBegin(*p); });
}

void ChainFinder::extend(Chain& chain) {
    if (chain.size() > _best.size()) _best = chain;
    if (--_stepsLeft < 0) return;
    for (const Piece* next : _pieces) {
        if (std::ranges::find(chain, next) == chain.end() && PieceLink::check2Piece(*chain.back(), *next)) {
            chain.push_back(next);
            extend(chain);
            chain.pop_back();
        }
    }
}
