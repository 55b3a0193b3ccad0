/*
 * Sets the wait of a swept target: by its distance if a person fired, otherwise by the number of
 * steps.
 */
#include "puzzle/rules/erase/SweepWait.h"

#include <cmath>

#include "puzzle/model/PieceModeUtil.h"

namespace {

double personWait(const Piece& person, const Piece& target) {
    constexpr double SECONDS_FOR_A_PIXEL = 0.0015;
    // Odd columns are shifted by half a cell: row 2 gives 200 in column 0, but 150 in column 1.
    const auto height = [](const Piece& piece) { return piece.yId * 100 - piece.xId % 2 * 50; };
    // The next cell of the same column is 100 away and waits 0.15.
    return std::hypot((person.xId - target.xId) * 87, height(person) - height(target)) * SECONDS_FOR_A_PIXEL;
}

}  // namespace

void sweepWait::set(const Piece& fired, Piece& target, int steps) {
    constexpr unsigned LARGE_BURST = 3;
    const bool isVertical = fired.diagonalAngle == 0 || fired.diagonalAngle == 180;
    target.trailIndex = LARGE_BURST;
    if (PieceModeUtil::isEvolvingPersonMode(fired.mode)) {
        target.waitTime = personWait(fired, target);
    } else {
        // Three steps give 0.204 on a vertical sweep and 0.255 on a slanted one. A trailed target
        // doesn't wait.
        target.waitTime = target.isTrailed ? 0 : steps * (isVertical ? 0.068 : 0.085);
    }
}
