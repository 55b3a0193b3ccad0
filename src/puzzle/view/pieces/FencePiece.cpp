/*
 * Keeps the open sides of a fence as six bits that turn together with its picture. The code in
 * `mode` is the source: evolve reads type and step from it, and rotate writes the next step back.
 * evolve has to run before rotate, which relies on `fenceType`.
 */
#include "puzzle/view/pieces/FencePiece.h"

#include <array>
#include <numbers>

#include "puzzle/model/MapItemData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"

namespace {

constexpr unsigned SIDES = 6;

// The open sides of each type before it turns: one bit a side, from the top clockwise.
constexpr std::array<unsigned, 7> OPEN_SIDES{0b001001, 0b000001, 0b000011, 0b000111, 0b001111, 0b110111, 0b110110};

// Rotates within six bits, so a side pushed past the last comes back at the top: 0b110110 turned
// by one step is 0b101101.
unsigned turned(unsigned sides, unsigned steps) {
    return (sides << steps | sides >> (SIDES - steps)) & ((1U << SIDES) - 1);
}

}  // namespace

void FencePiece::dispose() {
    _turning.stop();
    PieceBase::dispose();
}

void FencePiece::evolve(bool, double) {
    enableRotate = PieceModeUtil::isRotateFenceMode(mode);
    fenceType = static_cast<unsigned>(PieceModeUtil::getFenceType(mode));
    _mc.setCurrentFrame(static_cast<int>(fenceType));
    const auto step = static_cast<unsigned>(PieceModeUtil::getRotateIndex(mode));
    _slots = turned(OPEN_SIDES.at(fenceType), step);
    setRotation(step * std::numbers::pi / 3);
}

void FencePiece::rotate() {
    // Step 5 is followed by 0, so the last digit of the code stays within 0 to 5.
    const unsigned step = (static_cast<unsigned>(PieceModeUtil::getRotateIndex(mode)) + 1) % SIDES;
    _slots = turned(OPEN_SIDES.at(fenceType), step);
    mode = PieceMode::FENCE_MODE2 + 10 * fenceType + step;
    _turning.start(*this, 1, 0.5, easing::cubicOut);
}

bool FencePiece::existSlot(int side) const {
    return side >= 0 && (_slots >> side & 1) != 0;
}

void FencePiece::updateSwing(MapItemData& cell) {
    // startSwingLoop swings only at a count of 1; with a higher count this call just ends an
    // earlier swing.
    if (cell.turn() > 0) startSwingLoop(cell, _mc, _iniX, _iniY);
}
