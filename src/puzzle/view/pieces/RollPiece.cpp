/*
 * Keeps a tile's code in `mode`, its look in `_mc` and its hit points in step through one table,
 * whose index is the frame. `powerUp` reads the state from the code, while `damage` moves to the
 * next row and has `flip` show it. The state changes at once and the picture follows later, so
 * `mode` is ahead of the look during a flip.
 */
#include "puzzle/view/pieces/RollPiece.h"

#include <algorithm>
#include <array>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/MapItemData.h"
#include "puzzle/screen/IEffectManager.h"

namespace {

struct Tile {
    // 1010 goes to 1000 and then to 0. 1020 and 1030 lead to each other, so damage alone never
    // clears them.
    unsigned code;
    int hitPoint;
    std::size_t next;  // the frame after a flip
};
// In the order of the frames.
constexpr std::array<Tile, 5> TILES{{{0, 0, 0}, {1000, 1, 0}, {1010, 2, 1}, {1020, 3, 4}, {1030, 3, 3}}};

// The frame of a code; whatever is no tile to clear is a plain one.
std::size_t frameOf(unsigned code) {
    const auto found = std::find_if(TILES.begin(), TILES.end(), [code](const Tile& tile) { return tile.code == code; });
    return found == TILES.end() ? 0 : static_cast<std::size_t>(found - TILES.begin());
}

}  // namespace

void RollPiece::setAsset2(const Textures& textures) {
    PieceBase::setAsset2(textures);
}

void RollPiece::dispose() {
    stop(_flipTween);
    BasicPiece::dispose();
}

void RollPiece::powerUp() {
    const std::size_t frame = frameOf(mode);
    _mc.setCurrentFrame(static_cast<int>(frame));
    hitPoint = TILES[frame].hitPoint;
}

void RollPiece::damage(double wait) {
    waitTime = 0;
    const std::size_t frame = frameOf(mode);
    if (frame == 0) return;
    const std::size_t next = TILES[frame].next;
    mode = TILES[next].code;
    // A tile that remains has 1 hit point here, whatever its row says; only `powerUp` takes the
    // number from the table.
    hitPoint = next == 0 ? 0 : 1;
    if (next == 0) FieldData::popRollPiece(*this);
    flip(static_cast<int>(next), wait);
}

void RollPiece::flip(int frame, double wait) {
    stop(_flipTween);
    const auto scale = [this](double x, double y, Easing easing) {
        return tween::to(*this, {tween::scaleX(x), tween::scaleY(y)}, 0.3, std::move(easing));
    };
    // The frame changes while the width is 0, so the swap can't be seen.
    _flipTween = tween::serial(
        {tween::wait(wait),
         tween::call(*this,
                     [this] {
                         IEffectManager::instance().fire(GameSubTextureID::EFFECT_PARTICLE_FLIP, {x() - 60, y() - 10},
                                                         1, {.layer = GameGlobal::effectBase});
                     }),
         scale(0, 0.8, easing::quartIn), tween::call(*this, [this, frame] { _mc.setCurrentFrame(frame); }),
         scale(1, 1, easing::quartOut)});
    _flipTween->play();
}

void RollPiece::updateSwing(MapItemData& cell) {
    if (cell.turn() == 0) {
        FieldData::popRollPiece(*this);  // else a tile that is gone would keep the stage from being won
        dropBySwing(true);
    } else {
        startSwingLoop(cell, _mc, _iniX, _iniY);
    }
}
