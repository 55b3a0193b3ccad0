#pragma once

#include "puzzle/model/Piece.h"

// Gives a piece or block that a fired piece sweeps the wait that lets the sweep be seen to travel.
namespace sweepWait {

void set(const Piece& fired, Piece& target, int steps);

}  // namespace sweepWait
