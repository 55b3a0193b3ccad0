#pragma once

#include <random>
#include <vector>

#include "puzzle/model/Piece.h"

// Looks for the best chain on the board of the running play: a long one, and one that turns tiles to their right
// side and has what is wanted besides money.
class ChainFinder {
public:
    using Chain = std::vector<const Piece*>;

    static Chain best();                                  // of all that there are
    static Chain seenAt(int places, std::mt19937& eyes);  // by a person who looks at a few places only
    static inline std::size_t longest = 49;               // a weak player sees no further

private:
    ChainFinder();
    void follow(const Piece& first, int steps);
    void extend(Chain& chain, int value);

    std::vector<const Piece*> _pieces;
    Chain _best;
    int _bestValue = 0;
    int _stepsLeft = 0;  // a crowded board has too many ways to try them all
};
