/*
 * Moves a piece from where it is to the cell that its ids name, in either direction of gravity.
 * dropById2 sets the start, works out the time and then picks one of two endings: a bounce in the
 * cell, or smoke and departure past the edge. The single _dropTween holds the whole course, wait
 * included, so a new fall replaces the one before and isFalling covers them all.
 */
#include "puzzle/view/pieces/DropPiece.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <utility>

#include "platform/data/Random.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/MapItemData.h"
#include "puzzle/screen/IEffectManager.h"

namespace {

constexpr double SHORTEST_FALL = 0.2;
constexpr double LONGEST_FALL = 0.6;
constexpr double BOUNCE = 9;
constexpr double BOUNCE_SECONDS = 0.1;

}  // namespace

void DropPiece::initialize(bool) {
    stopDropTween();
    PieceBase::initialize(false);
}

void DropPiece::dispose() {
    stopDropTween();
    PieceBase::dispose();
}

void DropPiece::stopDropTween() {
    stop(_dropTween);
}

void DropPiece::land() {
    stopDropTween();
    // The stopped motion may have been the one that was to show the piece after its wait.
    setVisible(true);
    setPosition(xId, yId);
}

double DropPiece::dropById2(double wait, bool changeVisible, int columNum, bool normalG) {
    resetSwing();
    // Read before the piece is moved outside, while yId still names the target row.
    const double targetY = std::trunc(getPosById().y);
    if (columNum > 0) {
        const int row = yId;
        // For row 2 and 3 rows outside, it starts at row -1, or at row 5 when gravity is reversed.
        // The row is then put back, since the cell stays the target.
        setPosition(xId, normalG ? row - columNum : row + columNum);
        yId = row;
    }
    if (changeVisible) setVisible(false);
    const int rows = normalG ? yId - lastYId : std::abs(yId - lastYId);
    // Three rows take 0.45 seconds; one row is raised from 0.15 to 0.2, and five are cut from 0.75
    // to 0.6. With lastYId at -1 the rows outside count instead, at 0.1 each.
    const double seconds = std::clamp(lastYId == -1 ? 0.1 * columNum : 0.15 * rows, SHORTEST_FALL, LONGEST_FALL);

    stopDropTween();
    // The flag is read and cleared while the motion is built, so it holds for this one fall.
    _dropTween = tween::serial({tween::wait(wait), tween::call(*this, [this] { setVisible(true); }),
                                std::exchange(isExecuteErase, false) ? fallOut(seconds, targetY, normalG)
                                                                     : fallIntoCell(seconds, targetY, normalG)});
    _dropTween->play(TweenClock::gameFrames());
    // Neither the wait nor the 0.2 seconds of the bounce are included.
    return seconds;
}

TweenPtr DropPiece::fallIntoCell(double seconds, double targetY, bool normalG) {
    return tween::serial(
        {tween::to(*this, {tween::y(targetY)}, seconds, easing::quadIn),
         tween::to(*this, {tween::y(targetY - (normalG ? BOUNCE : -BOUNCE))}, BOUNCE_SECONDS, easing::cubicOut),
         tween::to(*this, {tween::y(targetY)}, BOUNCE_SECONDS, easing::cubicIn),
         tween::call(*this, [this] { onLanded(); })});
}

TweenPtr DropPiece::fallOut(double seconds, double targetY, bool normalG) {
    // Called as the fall begins, because the smoke's delay is measured from the y of that moment.
    return tween::serial({tween::call(*this, [=, this] { fireSmokeEffect(seconds, targetY, normalG); }),
                          tween::to(*this, {tween::y(targetY)}, seconds, easing::quadIn),
                          tween::call(*this, [this] { leave(); })});
}

void DropPiece::fireSmokeEffect(double seconds, double targetY, bool normalG) {
    const Point edge = normalG ? FieldData::getBottomPlacePos(xId) : FieldData::getTopPlacePos(xId);
    const Point at{edge.x, edge.y + 30};
    // The share of the way to the edge sets the delay: from y 130 to 530 with the smoke at 330, it
    // is half the time.
    const double delay = normalG && at.y <= 0 ? 0 : std::abs((at.y - y()) / (targetY - y())) * seconds;
    _effectTween =
        tween::delay(delay, tween::call(*this, [at] {
                         IGameSound::instance().playOneshot("game_bom");
                         for (const Point puff : {Point{-20, 0}, Point{-20, 40}, Point{20, 0}, Point{20, 40}}) {
                             const double aside = Random::instance().between(-10, 10);
                             IEffectManager::instance().fire(GameSubTextureID::EFFECT_PARTICLE_SMOKE,
                                                             {at.x + puff.x + aside, at.y + puff.y + aside});
                         }
                     }));
    _effectTween->play();
}

void DropPiece::updateSwing(MapItemData& cell) {
    if (cell.turn() > 0) {
        startSwingLoop(cell, _container);
    } else {
        stopSwingLoop();
    }
}

void DropPiece::resetSwing() {
    stopSwingLoop();
    // A stopped swing may leave the container off center, and the piece would fall beside its
    // column.
    _container.setX(0);
}
