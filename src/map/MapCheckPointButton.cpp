/*
 * Picks the picture of a gate and plays its opening. A first record, or one with isOpened
 * unchanged, only sets the picture and leaves nothing to play.
 */
#include "map/MapCheckPointButton.h"

#include "devkit/PlayTweenCommand.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"

namespace {

constexpr std::string_view LOCKED = "map_checkpoint_locked", ACTIVE = "map_stage_lock_active",
                           OPEN = "map_checkpoint_unlocked";

}  // namespace

void MapCheckPointButton::setPicture(std::string_view name) {
    setTexture(TextureManager::instance().getTexture(name));
}

CommandPtr MapCheckPointButton::_implUpdateContext(const IMapContext* last, const IMapContext& changed,
                                                   bool useTransition) {
    if (!last || last->isOpened == changed.isOpened) {
        setPicture(changed.isOpened ? OPEN : isTouchable() ? ACTIVE : LOCKED);
        return nullptr;
    }
    // Runs between the two tweens: the gate shrinks to 0.8, then jumps to 0.5 with the new picture
    // amid the stars, and springs back to 1. All of it takes 0.8 seconds.
    const auto open = [this] {
        SoundManager::instance().playOneshot("effect_unlock");
        SoundManager::instance().playOneshot("game_clap02");
        burstOpen(40);
        setPicture(OPEN);
        setScale(0.5);
    };
    const TweenPtr unlock =
        tween::serial({tween::to(*this, {tween::scale(0.8)}, 0.3, easing::quartOut), tween::call(*this, open),
                       tween::to(*this, {tween::scale(1)}, 0.5, easing::elasticOut)});
    return std::make_shared<PlayTweenCommand>(unlock, useTransition);
}
