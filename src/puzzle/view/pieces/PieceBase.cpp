/*
 * Gives pieces their shared look and motions: touch, wobble, fall, transformation and effects.
 * Motions that must be cut short are kept in members, which stopMotions ends; initialize and
 * restore both call it, so a pooled piece starts at rest. Pieces built with addContainer draw
 * inside `_container`, which can be hidden while the transform icon plays beside it. A motion that
 * takes the piece off the board ends in leave, which also returns it to its pool.
 */
#include "puzzle/view/pieces/PieceBase.h"

#include <algorithm>
#include <cmath>

#include "platform/data/Random.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/MapItemData.h"
#include "puzzle/screen/IEffectManager.h"
#include "puzzle/view/pieces/AbstractResourceFactory.h"

namespace {

constexpr std::string_view TRANSFORM_SOUND = "game_change";

}  // namespace

void PieceBase::setAsset2(const Textures& textures) {
    _mc.setTextures(textures);
    addChild(_mc);
    adjust(_mc);
}

void PieceBase::addContainer(const Textures& textures) {
    addChild(_container);
    _container.setRotation(0);
    _mc.setTextures(textures);
    _container.addChild(_mc);
    adjust(_mc);
}

void PieceBase::initialize(bool stopAll) {
    // The tweens of dropBySwing and addParticleEffect are held in no member, so stopMotions cannot
    // reach them; this call is for such ones.
    if (stopAll) tween::stopAll(*this);
    stopMotions();
    _container.moveTo(0, 0);
    _container.setRotation(0);
    Piece::initialize(stopAll);
    setScale(1);
    setAlpha(1);
    setRotation(0);
    setVisible(true);  // it may have been erased before it was seen to fall
}

void PieceBase::restore() {
    tween::stopAll(*this);
    stopMotions();
    IGameResource::restore();
}

void PieceBase::dispose() {
    stopMotions();
    _bigStar.reset();
    _transform.reset();
    Sprite::dispose();
}

void PieceBase::onTouchMotion() {
    stopTouchMotion();
    _touchTween = tween::serial({tween::to(*this, {tween::scale(1.4)}, 0.2, easing::cubicOut),
                                 tween::to(*this, {tween::scale(1.15)}, 0.2, easing::cubicOut)});
    _touchTween->play();
}

void PieceBase::onTouchOutMotion() {
    stopTouchMotion();
    _touchTween = tween::to(*this, {tween::scale(1)}, 0.3, easing::sineOut);
    _touchTween->play();
    // Letting go ends a running transformation early, with its closing effect.
    if (isTransforming()) stopTransform();
}

void PieceBase::stopTouchMotion() {
    stop(_touchTween);
}

void PieceBase::stopMotions() {
    stop(_vanishTween);
    stop(_effectTween);
    stop(_touchTween);
    stop(_swingTween);
    cutTransform();
}

// Takes the piece off the display but does not return it to its pool, unlike leave.
void PieceBase::vanish(double, bool) {
    removeFromParent();
    cutTransform();
}

void PieceBase::toFront() {
    if (parent()) parent()->addChild(*this);
}

void PieceBase::leave() {
    // Has to be done here, since restore leaves the piece on the display.
    removeFromParent();
    restore();
}

void PieceBase::startSwingLoop(MapItemData& cell, DisplayObject& target, double ix, double iy) {
    stopSwingLoop();
    // Only the last count wobbles. With any other, a swing from before has just been stopped and
    // none follows.
    if (cell.turn() != 1) return;
    // Every layer of the cell gets the same numbers, so they wobble as one.
    const auto& numbers = cell.randomNumSet(2);
    _swing = {&target,
              {ix, iy},
              {numbers[0].first * 6, numbers[0].second * 6},
              {0.1 * (8 + 2 * numbers[1].first), 0.1 * (7 + 2 * numbers[1].second)}};
    _swingTween = tween::repeat(0, tween::wait(1));
    _swingTween->onUpdate(*this, [this] { swing(); });
    _swingTween->play();
}

// The sines keep the target within 1 of its rest on each axis. The two phases advance by different
// steps, so the path does not look like a plain line.
void PieceBase::swing() {
    _swing.phase = {_swing.phase.x + _swing.step.x, _swing.phase.y + _swing.step.y};
    _swing.target->moveTo(_swing.rest.x + std::sin(_swing.phase.x), _swing.rest.y + std::sin(_swing.phase.y));
}

void PieceBase::stopSwingLoop() {
    stop(_swingTween);
}

void PieceBase::dropBySwing(bool moveParent) {
    stopSwingLoop();
    stopTransform();
    IGameSound::instance().playOneshot("game_piece_lost");
    if (moveParent) {
        GameGlobal::effectBase->addChild(*this);
    } else {
        toFront();
    }
    const double angle = Random::instance().between(-1, 1);
    const double aside = Random::instance().between(-70, 70);
    tween::serial({fall(angle, aside, -40, 1000, easing::quadIn), tween::call(*this, [this] { leave(); })})->play();
}

// The goals are worked out from the place at the call, not at the start of the tween. From y 300
// with `up` -40 and `down` 1000 the piece rises to 260 and then falls to 1300, since both count
// from 300. The whole takes 0.8 seconds.
TweenPtr PieceBase::fall(double angle, double aside, double up, double down, Easing easing) {
    return tween::parallel({tween::to(*this, {tween::rotation(angle)}, 0.7, easing::sineOut),
                            tween::to(*this, {tween::x(x() + aside)}, 0.7, easing::sineOut),
                            tween::serial({tween::to(*this, {tween::y(y() + up)}, 0.2, easing::sineOut),
                                           tween::to(*this, {tween::y(y() + down)}, 0.6, std::move(easing))})});
}

void PieceBase::cutTransform() {
    // Asked before the icon is stopped, because afterwards it would no longer count as running and
    // the sound would play on.
    if (isTransforming()) IGameSound::instance().stopOneshot(TRANSFORM_SOUND);
    if (_transform) {
        _transform->stop();
        _transform->setVisible(false);
    }
    _container.setVisible(true);
}

bool PieceBase::isTransforming() const {
    return _transform && _transform->isRunning();
}

void PieceBase::runTransform() {
    // Made on first use and then kept until dispose. It is a child of the piece and not of
    // `_container`, so it stays visible while that is hidden.
    if (!_transform) {
        _transform = make<TransformIcon>(*factory);
        addChild(*_transform);
    }
    IGameSound::instance().playOneshot(TRANSFORM_SOUND);
    _container.setVisible(false);
    _transform->setVisible(true);
    _transform->run(*this, [this] { stopTransform(); });
}

void PieceBase::stopTransform() {
    // A piece set up by the plain setAsset2 has no container on display and nothing to reveal.
    if (!_container.parent()) return;
    // Read first, since cutTransform ends the run. Effect and sound come only after a real
    // transformation, but showRank follows in either case.
    const bool wasRunning = isTransforming();
    cutTransform();
    if (wasRunning) {
        addParticleEffect(isWelcome() ? 0 : 1);
        announce();
    }
    showRank();
}

void PieceBase::announce() {
    IGameSound::instance().playOneshot(isWelcome() ? "game_change_good" : "game_change_bad");
}

void PieceBase::addParticleEffect(int type, bool tweenMotion, double duration) {
    // The pop plays even without a parent; the particles need one, as they are placed by the
    // piece's position.
    if (tweenMotion) {
        setScale(0);
        tween::serial({tween::to(*this, {tween::scale(1.5)}, 0.1, easing::sineOut),
                       tween::to(*this, {tween::scale(1)}, 0.7, easing::elasticOut)})
            ->play();
    }
    if (!parent()) return;
    auto& effects = IEffectManager::instance();
    if (type == 0) {
        effects.restartPersonParticles();
        effects.fire(GameSubTextureID::EFFECT_DIAGONAL_PARTICLE, {x(), y()}, 7,
                     {.layer = GameGlobal::effectBase2, .setUpId = 1, .duration = duration});
    } else {
        effects.fire(GameSubTextureID::EFFECT_PARTICLE_SMOKE, {x(), y() + 20}, 7, {.setUpId = 2});
    }
}

void PieceBase::addBigstar(int type) {
    IEffectManager::instance().fire(GameSubTextureID::EFFECT_BIG_STAR, {}, 1, {.layer = &_container, .setUpId = type});
}

void PieceBase::createBigStar(Sprite& container) {
    // Needs `factory` to be set. It must run before appearBigStar, which uses the star without a
    // check. Index 0 puts the star behind the rest.
    _bigStar = make<BigstarIcon>(factory->getTexturesById(GameSubTextureID::EFFECT_BIG_STAR).front());
    container.addChildAt(*_bigStar, 0);
}

void PieceBase::appearBigStar(double maxScale) {
    _bigStar->show(maxScale);
}

void PieceBase::adjust(FrameClip& look) {
    look.readjustSize();
    // Whole numbers only: a width of 101 gives -50. The result is also kept as the rest position
    // for startSwingLoop.
    look.moveTo(std::trunc(-look.width() / 2), std::trunc(-look.height() / 2));
    _iniX = look.x();
    _iniY = look.y();
}

// Moves the pivot and not the image, so the look turns and scales about its middle. The rest
// position from adjust stays as it is.
void PieceBase::centerPivot(FrameClip& look) {
    look.readjustSize();
    look.setPivot(std::trunc(look.width() / 2), std::trunc(look.height() / 2));
}
