/*
 * Runs a fuse that is counted in turns and ends in an explosion. countDown and countUp change the
 * turn, enabled and the mode at once; the number on the label follows in countMotion, which ends
 * in showCount and so starts the warning pulse again if it is due. Pulse and count motion both
 * scale the piece, so one stops before the other starts. Sparks live in the container and have to
 * be stopped there before the piece goes back.
 */
#include "puzzle/view/pieces/DynamitePiece.h"

#include <algorithm>
#include <cmath>

#include "platform/drawing/ColorMatrixFilter.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/screen/IEffectManager.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/AbstractResourceFactory.h"

namespace {

constexpr int LONGEST_FUSE = 99;
constexpr int LONGEST_STAGE_FUSE = 30;

}  // namespace

void DynamitePiece::setAsset2(const Textures& textures) {
    addContainer(textures);
    _mc.moveTo(0, 0);
    _mc.setPivot(39, 64);
    _label.moveTo(-40, -20);
    _container.addChild(_label);
    _explosion.setTexture(factory->getTexturesById(GameSubTextureID::EFFECT_EXPLOSION).front());
    _explosion.readjustSize();
    _explosion.setPivot(66, 64);
    // The brightness depends on the piece's own pulse, so the filter isn't shared; glow resets and
    // reuses it.
    _filter = std::make_shared<ColorMatrixFilter>();
}

void DynamitePiece::initialize(bool stopAll) {
    turn = 5;
    enabled = true;
    stopLoop();
    ColoredPiece::initialize(stopAll);
    stopAngry();
    // This and the label undo what vanish left behind; ColoredPiece::initialize has already
    // brought the picture back from scale 0.
    _explosion.removeFromParent();
    _label.setVisible(true);
    startSparks(5);
    showCount();
}

void DynamitePiece::restore() {
    stopSparks();
    stopLoop();
    stopAngry();
    ColoredPiece::restore();
}

void DynamitePiece::setTurn(unsigned code, bool isSaved) {
    const int count = static_cast<int>(code) - 800;
    // Code 812 gives 12 turns. Code 840 gives 40 from a saved game but 5 from a stage, and 800
    // falls back to 5 in both.
    turn = count >= 1 && count <= (isSaved ? LONGEST_FUSE : LONGEST_STAGE_FUSE) ? count : 5;
    showCount();
}

// From two turns on it lets the player know.
void DynamitePiece::showCount() {
    _label.setText(std::to_string(turn));
    if (turn == 1) startSparks(15);
    if (turn == 1 || turn == 2) startLoop(turn);
}

void DynamitePiece::countDown() {
    // The count stops at 0, where enabled turns false; countUp makes it true again.
    turn = std::max(turn - 1, 0);
    enabled = turn > 0;
    countMotion();
}

void DynamitePiece::countUp(int n) {
    // From 97, five more turns give 99.
    turn = std::min(turn + n, LONGEST_FUSE);
    enabled = true;
    countMotion();
}

void DynamitePiece::countMotion() {
    // The mode is worked out from the piece, so the new turn has to be set before.
    mode = currentMode();
    stopLoop();
    const auto showTurn = [this] {
        _label.setText(std::to_string(turn));
        // Above two turns the warning is over, so the brightness left by the pulse goes too.
        if (turn > 2) stopAngry();
    };
    // The number changes while the piece is at its largest, and the pulse may start just after the
    // scale is back at 1.
    _effectTween = tween::serial(
        {tween::to(*this, {tween::scale(1.3)}, 0.4, easing::backOut), tween::call(*this, showTurn),
         tween::to(*this, {tween::scale(1)}, 0.4, easing::expoOut), tween::call(*this, [this] { showCount(); })});
    _effectTween->play();
}

void DynamitePiece::startLoop(int count) {
    stopLoop();
    // The last turn pulses between 1.1 and 1.4, the one before it between 1.05 and 1.2.
    const double base = count == 2 ? 1.05 : 1.1;
    const double top = count == 2 ? 1.2 : 1.4;
    _loopTween = tween::repeat(0, tween::serial({tween::to(*this, {tween::scale(top)}, 0.3, easing::cubicOut),
                                                 tween::to(*this, {tween::scale(base)}, 0.3, easing::cubicOut)}));
    _loopTween->onUpdate(*this, [this, count, top] { glow(count, top); });
    _loopTween->play();
}

void DynamitePiece::stopLoop() {
    stop(_loopTween);
}

// It brightens as it swells, except where a lifted layer has a filter of its own.
void DynamitePiece::glow(int count, double top) {
    const PuzzleView* view = GameGlobal::puzzle;
    if (view && (parent() == &view->pieceBrightBase0 || parent() == &view->pieceBrightBase1)) return;
    _filter->reset();
    // The brightness grows with the scale: on the last turn, scale 1.2 of a top of 1.4 gives half
    // of 55, about 0.11 after the division by 255.
    _filter->adjustBrightness((count == 1 ? 55 : 25) * (scaleX() - 1) / (top - 1) / 255);
    _mc.setFilter(_filter);
}

void DynamitePiece::stopAngry() {
    _mc.setFilter(nullptr);
}

void DynamitePiece::startSparks(int count) {
    // The container is the layer, which is how stopSparks finds them.
    IEffectManager::instance().fire(GameSubTextureID::EFFECT_SPARK, {10, -60}, count, {.layer = &_container});
}

void DynamitePiece::stopSparks() {
    IEffectManager::instance().stopAllIn(_container);
}

void DynamitePiece::vanish(double, bool) {
    // Wait and mute are ignored: it goes off at once.
    stopTouchMotion();
    stopSparks();
    _label.setVisible(false);
    _mc.setScale(0);
    _explosion.setScale(0);
    _container.addChild(_explosion);
    IGameSound::instance().playOneshot("game_bom");
    // The smoke comes 0.15 seconds into the growth; the piece leaves after 0.8 seconds.
    _vanishTween = tween::serial({tween::parallel({tween::delay(0.15, tween::call(*this, [this] { fireSmoke(); })),
                                                   tween::to(_explosion, {tween::scale(1)}, 0.5, easing::elasticOut)}),
                                  tween::to(_explosion, {tween::scale(0)}, 0.3, easing::sineOut),
                                  tween::call(*this, [this] { leave(); })});
    _vanishTween->play();
}

void DynamitePiece::fireSmoke() {
    const Point at{x(), y() + 30};
    // Side columns are shifted by half a cell of 95. For at.y = 330 the puffs beside it are at 282
    // and 377, which with those above, below and in the middle makes seven.
    const double upper = std::trunc(at.y - 47.5);
    const double lower = std::trunc(at.y + 47.5);
    const Point around[] = {at,
                            {at.x, at.y - 95},
                            {at.x, at.y + 95},
                            {at.x - 100, upper},
                            {at.x + 100, upper},
                            {at.x - 100, lower},
                            {at.x + 100, lower}};
    for (const Point puff : around) {
        IEffectManager::instance().fire(GameSubTextureID::EFFECT_PARTICLE_SMOKE, puff, 8,
                                        {.layer = GameGlobal::effectBase, .setUpId = 2});
    }
}

void DynamitePiece::setConditionItem() {
    // As a condition item it shows neither number nor sparks.
    _label.setVisible(false);
    _mc.setY(12);
    stopSparks();
}

unsigned DynamitePiece::currentMode() const {
    return PieceModeUtil::getDynamitePieceMode(*this);
}
