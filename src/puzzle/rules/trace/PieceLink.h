#pragma once

#include <optional>

#include "puzzle/model/Piece.h"

// Whether one cell can follow another, in a chain or along the line of a bill.
namespace pieceLink {

struct Cell {
    int xId, yId;
};

bool canBegin(const Piece& piece);  // a chain, or be part of one at all
bool check2Piece(const Piece& last, const Piece& candidate);

// Fences let a step through their open sides only. The slope is positive for a step that rises to the right.
bool checkFence(Cell next, Cell last, std::optional<double> slope = {});
bool check2PieceByEffect(Cell next, Cell last, double slope);

}  // namespace pieceLink
