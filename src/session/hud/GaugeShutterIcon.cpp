/*
 * Animates the shutter mark on the gauge: it is reset unseen, drops in when play starts, and falls
 * away when unlocked. The glow's loop runs from the drop to the end of the fall.
 */
#include "session/hud/GaugeShutterIcon.h"

#include "puzzle/model/GameSubTextureID.h"
#include "session/hud/HudParts.h"

void GaugeShutterIcon::_initialized() {
    addChild(_shutterBase);
    _glow = make<BigstarIcon>(hudParts::picture(GameSubTextureID::EFFECT_BIG_STAR));
    _shutterBase.addChild(*_glow);
    hudParts::addClip(_shutterBase, GameSubTextureID::GAUGE_SHUTTER).setPivot(26, 24);
}

void GaugeShutterIcon::initAchieve() {
    _achieved = false;
    _glow->stopLoop();
    _shutterBase.moveTo(14, 4);
    // Transparent until onStartGame lets it bounce from -40 down to 4.
    _shutterBase.setAlpha(0);
}

void GaugeShutterIcon::onStartGame() {
    _shutterBase.setY(-40);
    _shutterBase.setAlpha(0);
    tween::to(_shutterBase, {tween::alpha(1)}, 0.2, easing::sineOut)->play();
    tween::to(_shutterBase, {tween::y(4)}, 0.8, easing::bounceOut)->play();
    _glow->startLoop();
}

void GaugeShutterIcon::achieve() {
    // Later calls do nothing until initAchieve resets the flag.
    if (std::exchange(_achieved, true)) return;
    hudParts::fireAt(*this, GameSubTextureID::EFFECT_PARTICLE_STAR, 10, {-4, 0});
    // A short hop to -6, then the fall to 150.
    tween::serial({tween::wait(0.3), tween::to(_shutterBase, {tween::y(-6)}, 0.25, easing::sineOut),
                   tween::to(_shutterBase, {tween::y(150)}, 0.4, easing::sineIn),
                   tween::call(*this, [this] { _glow->stopLoop(); })})
        ->play();
}

void GaugeShutterIcon::_disposed() {
    // Null if the icon was never initialized.
    if (_glow) _glow->stopLoop();
}
