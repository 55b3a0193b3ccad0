/*
 * Lights a star and pops it once: _initialized() builds the picture, and initAchieve() returns it
 * to frame 0 and re-arms achieve().
 */
#include "session/hud/GaugeStar.h"

#include "puzzle/model/GameSubTextureID.h"
#include "session/hud/HudParts.h"

void GaugeStar::_initialized() {
    addChild(_starBase);
    // The clip sits 18 up and left of the base's origin, the point that the pop scales about.
    _starImg = &hudParts::addClip(_starBase, GameSubTextureID::GAUGE_STAR, {-18, -18});
}

void GaugeStar::initAchieve() {
    _achieved = false;
    _starImg->setCurrentFrame(0);
}

void GaugeStar::achieve() {
    if (std::exchange(_achieved, true)) return;
    _starImg->setCurrentFrame(1);
    tween::serial({tween::to(_starBase, {tween::scale(1.3)}, 0.3, easing::sineOut),
                   tween::to(_starBase, {tween::scale(1)}, 0.3, easing::sineOut)})
        ->play();
    hudParts::fireAt(*this, GameSubTextureID::EFFECT_PARTICLE_STAR, 10, {-4, 0});
}
