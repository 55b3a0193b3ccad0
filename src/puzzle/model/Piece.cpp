/*
 * Resets a piece's record and places it on a hexagonal grid, where cell numbers give the center in
 * pixels.
 */
#include "puzzle/model/Piece.h"

#include <cmath>
#include <cstdlib>

#include "puzzle/model/GameConfig.h"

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
    // Odd columns sit half a piece higher. Without `abs`, column −1 would give a remainder of −1
    // and sink instead.
    const double raised = std::abs(column) % 2 * GameConfig::PIECE_HEIGHT / 2;
    return {column * GameConfig::COLUMN_PITCH, row * GameConfig::PIECE_HEIGHT - raised};
}

void Piece::setPosition(int column, int row) {
    xId = column;
    yId = row;
    const Point place = getPosById();
    moveTo(std::trunc(place.x), std::trunc(place.y));
}

void Piece::evolve(bool, double) {
    isTouched = isTrailed = false;
}
