/*
 * Throws the debris of stones and glass at the place of a piece. The public functions choose
 * textures and counts, for breaking blocks by the frame shown, and fire hands them to the effect
 * manager for the layer effectBase.
 */
#include "puzzle/view/effects/EffectUtil.h"

#include <array>

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/Piece.h"
#include "puzzle/screen/IEffectManager.h"

namespace {

constexpr int BRICK_FRAME = 3;
constexpr int SHARDS = 6;
// By frame: 0 breaks into L1, 1 and 2 into L2, 3 to 5 into L3. A frame outside 0 to 5 makes at()
// throw.
constexpr std::array<std::string_view, 6> GLASS_SHARDS{
    GameSubTextureID::EFFECT_GLASS_L1, GameSubTextureID::EFFECT_GLASS_L2, GameSubTextureID::EFFECT_GLASS_L2,
    GameSubTextureID::EFFECT_GLASS_L3, GameSubTextureID::EFFECT_GLASS_L3, GameSubTextureID::EFFECT_GLASS_L3};

void fire(std::string_view id, const Piece& piece, int count, int setUpId, int index = 0) {
    IEffectManager::instance().fire(id, {piece.x(), piece.y()}, count,
                                    {.layer = GameGlobal::effectBase, .setUpId = setUpId, .index = index});
}

}  // namespace

void EffectUtil::fireLockEffect(const Piece& piece, int frame) {
    if (!piece.parent()) return;
    if (frame == BRICK_FRAME) {
        fire(GameSubTextureID::EFFECT_BRICK_L, piece, 3, 0);
        return;
    }
    // Bricks have returned above, so frames 0 and 4 throw STONE1 and the rest STONE2.
    const bool isSoft = frame == 0 || frame == 4;
    fire(isSoft ? GameSubTextureID::EFFECT_STONE1_S : GameSubTextureID::EFFECT_STONE2_S, piece, 5, 1);
    fire(isSoft ? GameSubTextureID::EFFECT_STONE1_L : GameSubTextureID::EFFECT_STONE2_L, piece, 3, 0);
}

void EffectUtil::fireGlassEffect(const Piece& piece, int frame) {
    if (piece.parent()) {
        for (int shard = 0; shard < SHARDS; ++shard) {
            // Fired one at a time, so that each of the six shards has its own index, 0 to 5.
            fire(GLASS_SHARDS.at(static_cast<std::size_t>(frame)), piece, 1, 1, shard);
        }
    }
}

void EffectUtil::firePowerDownEffect(const Piece& piece) {
    fire(GameSubTextureID::EFFECT_STONE2_S, piece, 4, 2);
}
