#pragma once

#include "puzzle/rules/erase/EraseMode.h"
#include "puzzle/rules/refill/DropPieceTask.h"

// The one place where the rules make a new piece out of a code.
class AddPieceUtil {
public:
    AddPieceUtil() = delete;

    // In a cell, at once.
    static DropPiece& getPieceByMode(int xId, int yId, unsigned pieceMode);

    // What a change piece becomes, which chance decides: it grows in its cell after a delay.
    static DropPiece& addRandomPiece(int xId, int yId, double delay, EraseMode eraseMode);

    // From outside: it enters at this cell and falls on as far as it can.
    static DropPiece& dropPieceByMode(int xId, int yId, unsigned pieceMode, DropPieceTask::Moved& dropSet,
                                      bool normalG);
};
