#pragma once

#include <vector>

#include "puzzle/model/Piece.h"

// Looks for the longest chain on the board of the running play.
class ChainFinder {
public:
    using Chain = std::vector<const Piece*>;

    static Chain longest();

private:
    ChainFinder();
    void extend(Chain& chain);

    std::vector<const Piece*> _pieces;
    Chain _best;
    int _stepsLeft = 0;  // a crowded board has too many ways to try them all
};
