/*
 * Shows a stone by its code and plays its cracking and breaking. The place of a code in the table
 * is its frame, so the two orders must match. A code that is not in the table leaves the frame as
 * it was.
 */
#include "puzzle/view/pieces/LockPiece.h"

#include <algorithm>
#include <array>

#include "puzzle/model/PieceMode.h"
#include "puzzle/view/effects/EffectUtil.h"

namespace {

// The code of each frame.
constexpr std::array<unsigned, 7> STONES{
    PieceMode::LOCK_MODE,      PieceMode::LOCK_MODE2,      PieceMode::LOCK_MODE2_2,     PieceMode::LOCK_BRICK_MODE,
    PieceMode::LOCK_DROP_MODE, PieceMode::LOCK_DROP_MODE2, PieceMode::LOCK_DROP_MODE2_2};

}  // namespace

void LockPiece::setAsset2(const Textures& textures) {
    addContainer(textures);
    _mc.moveTo(0, 0);
    centerPivot(_mc);
}

void LockPiece::evolve(bool, double) {
    if (const auto found = std::find(STONES.begin(), STONES.end(), mode); found != STONES.end()) {
        _mc.setCurrentFrame(static_cast<int>(found - STONES.begin()));
    }
    // Frames may differ in size, so the pivot is set again after each change.
    centerPivot(_mc);
}

void LockPiece::unLock(double wait) {
    breakUp(wait, [this, frame = _mc.currentFrame()] { EffectUtil::fireLockEffect(*this, frame); }, "game_rock2");
}

void LockPiece::powerDown(double wait) {
    // The code is copied now, so a later change of `mode` cannot alter which crack this hit shows.
    // Frames 2 and 6 are those of the `_2` codes.
    takeHit(wait, "game_rock1", [this, code = mode] {
        if (code == PieceMode::LOCK_MODE2) _mc.setCurrentFrame(2);
        if (code == PieceMode::LOCK_DROP_MODE2) _mc.setCurrentFrame(6);
        EffectUtil::firePowerDownEffect(*this);
    });
}
