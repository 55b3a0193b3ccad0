#include "map/MapCheckPointButton.h"

#include "devkit/PlayTweenCommand.h"
#include "map/MapScrollContent.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "ui/RateStarEffect.h"

namespace {

constexpr std::string_view LOCKED = "map_checkpoint_locked", ACTIVE = "map_stage_lock_active", OPEN = "map_checkpoint_unlocked";
constexpr double CENTRE = 34;

}  // namespace

MapCheckPointButton::MapCheckPointButton(MapScrollContent& manager, const MapCellGeometory& geometory)
    : MapCellButton(manager, geometory), _picture(TextureManager::instance().getTexture(LOCKED)) {
    _picture.setPivot(CENTRE, CENTRE);
    addChild(_picture);
}

void MapCheckPointButton::show(std::string_view textureName) {
    _picture.setTexture(TextureManager::instance().getTexture(textureName));
}

CommandPtr MapCheckPointButton::_implUpdateContext(const IMapContext* last, const IMapContext& changed, bool useTransition) {
    if (!last || last->isOpened == changed.isOpened) {
        show(changed.isOpened ? OPEN : isTouchable() ? ACTIVE : LOCKED);
        return nullptr;
    }
    const auto open = [this] {
        SoundManager::instance().playOneshot("effect_unlock");
        SoundManager::instance().playOneshot("game_clap02");
        RateStarEffect::runSome(_manager.blendEffectLayer(), place(), 40);
        _manager.addEffectLayerAtFront();
        show(OPEN);
        setScale(0.5);
    };
    const TweenPtr unlock = tween::serial({tween::to(*this, {tween::scale(0.8)}, 0.3, easing::quartOut), tween::call(*this, open),
                                           tween::to(*this, {tween::scale(1)}, 0.5, easing::elasticOut)});
    return std::make_shared<PlayTweenCommand>(unlock, useTransition);
}
