#pragma once

#include "puzzle/model/Piece.h"
#include "puzzle/model/PuzzleOperationInfo.h"

// The rules around a traced chain.
class TrailUtil {
public:
    TrailUtil() = delete;

    // The direction of a step: 0 up, then clockwise; −1 between cells that are no neighbours.
    static int getAngleIndex(const Piece& lastPiece, const Piece& piece);

    static unsigned getPersonNum(const PuzzleOperationInfo::Cells& chain);

    // What becomes of a traced cell. The counter is the place of a coin among the coins of its chain; with 0 none
    // evolves.
    static unsigned getNextEraseMode(unsigned code, unsigned counter);

    static bool getEnableTrail();  // a chain of three can be traced now
    static bool getEnableGame();   // the shape of the field allows one at all, so that a shuffle can help
};
