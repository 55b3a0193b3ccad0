/*
 * Runs the effects that cover the whole board: the flash of a great person, the pulsing glow of
 * money, the shake of the screen and the gravity arrows. prepare makes the cover and the arrows
 * from the finished board; dispose stops the tweens, takes off the glow and sets the screen
 * straight. Flash and glow are linked: brightEffect ends the glow and, with a score ratio above 1,
 * starts it again afterward.
 */
#include "puzzle/view/effects/BoardEffects.h"

#include "data/Param.h"
#include "devkit/TweenUtil.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/effects/SpotLight.h"

namespace {

constexpr double WIDTH = 640, HEIGHT = 960;  // of the screen of a play
constexpr double GLOW = 25.0 / 255;

TweenValue brightness(double end) {
    return toValue<&ColorMatrixFilterUtil::brightness, &ColorMatrixFilterUtil::setBrightness>(end);
}

}  // namespace

void BoardEffects::prepare() {
    const double scale = _view.scaleX();
    const int shift = Param::lowering();
    _view.spotLightTex = SpotLight::makeTexture(SpotLight::GOLD);
    // The cover lies in the scaled board but has to span the screen, so offset and scale are taken
    // out again: at x 70 and scale 0.875 it starts at −80 and is 731.4 wide.
    _cover.emplace(Rectangle{-_view.x() / scale, -(_view.y() - shift) / scale, WIDTH / scale, HEIGHT / scale}, 500,
                   Point{WIDTH / 2 / scale, HEIGHT / 2 / scale}, 0.05, 0.5);
    _view.pieceBrightBase0.setFilter(_brightFilter);
    if (Param::GAME_DOUBLE_PERSON_EFFECT_LAYER) _view.pieceBrightBase1.setFilter(_brightFilter);
    _gravityArrows.emplace(_view.enemyBase);
}

void BoardEffects::dispose() {
    for (const TweenPtr& tween : {_moneyUpTween, _flash}) {
        if (tween) tween->stop();
    }
    endDamage();
    _moneyUp.clearAllTarget();
    if (_gravityArrows) _gravityArrows->exit();
    _cover.reset();
    _view.spotLightTex = nullptr;
}

void BoardEffects::brightEffect() {
    if (_cover) {
        _view.pieceOtherBase.addChild(*_cover);
        _cover->show(*GameGlobal::bgBase);
    }
    // The steps add up from update to update, so what the last flash left is cleared first. With
    // 12 updates in 0.2 seconds the brightness goes to 0.24, back to 0 and up to 0.24 again.
    _brightFilter->reset();
    const auto brighten = [this](double step) {
        return tween::wait(0.2)->onUpdate(*this, [this, step] { _brightFilter->adjustBrightness(step); });
    };
    std::vector<TweenPtr> steps{brighten(0.02), brighten(-0.02), brighten(0.02)};
    if (PuzzleItemInfo::scoreRatio() > 1) {
        steps.push_back(tween::wait(1.5));
        steps.push_back(tween::call(*this, [this] { startMoneyUpEffect(); }));
    }
    _flash = tween::serial(std::move(steps));
    _flash->play();
    stopMoneyUpEffect();
}

void BoardEffects::startMoneyUpEffect() {
    const auto light = [this] {
        _moneyUp.addTarget(_view.pieceCoinBase0);
        if (Param::GAME_DOUBLE_PERSON_EFFECT_LAYER) _moneyUp.addTarget(_view.pieceCoinBase1);
        _moneyUp.setBrightness(0);
    };
    // One pulse takes two seconds. The filter is set on the coins after the first second; when the
    // pulse repeats, addTarget skips a layer that has it already.
    const TweenPtr pulse = tween::serial({tween::wait(1), tween::call(*this, light),
                                          tween::to(_moneyUp, {brightness(GLOW)}, 0.5, easing::sineInOut),
                                          tween::to(_moneyUp, {brightness(0)}, 0.5, easing::sineInOut)});
    if (_moneyUpTween) _moneyUpTween->stop();
    _moneyUpTween = PuzzleItemInfo::enableMoneyUp ? tween::repeat(0, pulse) : pulse;
    _moneyUpTween->play();
}

void BoardEffects::stopMoneyUpEffect(double seconds) {
    if (_moneyUpTween) _moneyUpTween->stop();
    if (seconds <= 0) return _moneyUp.clearAllTarget();
    // The fade takes the place of the pulse, so a later start or stop ends it too. The filter
    // comes off when the fade is done.
    _moneyUpTween = tween::to(_moneyUp, {brightness(0)}, seconds, easing::sineInOut);
    _moneyUpTween->onComplete(*this, [this] { _moneyUp.clearAllTarget(); });
    _moneyUpTween->play();
}

// The screen is a little larger meanwhile, so that its edges stay outside.
void BoardEffects::damage(bool isGameOver) {
    const double seconds = isGameOver ? 1.2 : 0.6, size = isGameOver ? 15 : 10;
    Sprite& screen = *GameGlobal::container;
    const Point middle{WIDTH / 2, HEIGHT / 2};
    screen.setPivot(middle.x, middle.y);
    // Size 15 gives 1 + 30 / 640 = 1.047, which is 15 more on the left and on the right, since the
    // pivot is in the middle.
    screen.setScale(1 + 2 * size / WIDTH);
    _shake = tween::parallel({TweenUtil::getDamageTween(screen, seconds, size, isGameOver ? 0.06 : 0.09,
                                                        isGameOver ? 0.98 : 0.9, middle.x, middle.y, false),
                              tween::to(screen, {tween::scale(1)}, seconds)});
    _shake->onComplete(*this, [this] { endDamage(); });
    _shake->play();
}

void BoardEffects::endDamage() {
    // Runs at the end of the shake and from dispose; without a shake the container is left as it
    // is.
    if (!_shake) return;
    _shake->stop();
    _shake = nullptr;
    GameGlobal::container->setPivot(0, 0);
    GameGlobal::container->moveTo(0, 0);
    GameGlobal::container->setScale(1);
}

void BoardEffects::startGravityArrowEffect() {
    if (_gravityArrows) _gravityArrows->execute();
}

void BoardEffects::pauseGravityArrowEffect() {
    if (_gravityArrows) _gravityArrows->pause();
}

void BoardEffects::unPauseGravityArrowEffect() {
    if (_gravityArrows) _gravityArrows->unPause();
}
