#include "puzzle/model/Piece.h"

#include <cmath>
#include <cstdlib>

namespace {

constexpr double COLUMN_PITCH = 82.5;
constexpr double ROW_PITCH = 95;

}  // namespace

void Piece::initialize(bool) {
    mode = 0;
    colorId = 0;
    xId = yId = 0;
    rankId = 0;
    updateType = 0;
    trailIndex = 0;
    hitPoint = 0;
    waitTime = 0;
    lastYId = -1;
    diagonalAngle = 0;
    isTouched = isTrailed = isArrangedByFirst = false;
}

Point Piece::getPos(int column, int row) {
    return {column * COLUMN_PITCH, row * ROW_PITCH - std::abs(column) % 2 * ROW_PITCH / 2};
}

void Piece::setPosition(int column, int row) {
    xId = column;
    yId = row;
    moveTo(std::trunc(column * COLUMN_PITCH), std::trunc(row * ROW_PITCH - column % 2 * ROW_PITCH / 2));
}

void Piece::evolve(bool, double) {
    isTouched = isTrailed = false;
}
