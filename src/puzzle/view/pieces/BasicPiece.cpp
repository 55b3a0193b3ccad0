/*
 * Keeps the rank, the mode and the look of a piece of money in step. become() sets what rules read
 * at once and leaves the drawing to updateRank, now or after a wait; for bills that goes on to
 * showBill, which picks a picture and lays arrows on it. The arrows are borrowed from the factory
 * and have to go back before others take their slots or the piece is restored. A motion that may
 * start again is stopped first, so that two don't pull at the same piece.
 */
#include "puzzle/view/pieces/BasicPiece.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "devkit/TweenUtil.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/effects/MoneyEffects.h"
#include "puzzle/view/pieces/ArrowIcon.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

namespace {

enum Look { COIN_LOOK, DIAGONAL_BILL, UPRIGHT_BILL, DIAGONAL_DOUBLE, UPRIGHT_DOUBLE, PERSON_LOOK, LIT_PERSON };

constexpr int DEGREES_PER_STEP = 60;
constexpr double SIXTY_DEGREES = std::numbers::pi / 3;

// Where a bill's arrow stands on its picture, by direction; a double bill has less room. No x is centered.
struct ArrowPlace {
    int frame;
    std::optional<double> x, doubleX;
    double y, doubleY;
};
constexpr ArrowPlace UP{0, {}, {}, -40, -44};
constexpr ArrowPlace RIGHT{2, 17, 15, -27, -31};
constexpr ArrowPlace DOWN{1, {}, {}, 20, 15};
constexpr ArrowPlace LEFT{3, -36, -38, 3, -1};
constexpr std::array<ArrowPlace, 6> ARROW_PLACES{UP, RIGHT, RIGHT, DOWN, LEFT, LEFT};

}  // namespace

void BasicPiece::setAsset2(const Textures& textures) {
    addContainer(textures);
    updateRank(false);
    // Color 3 belongs to mode 103, so the mode has to be a plain coin's for this to hold.
    colorId = static_cast<int>(mode) - 100;
}

void BasicPiece::initialize(bool stopAll) {
    // DropPiece::initialize ignores stopAll and passes false on, so the piece stops its own
    // motions by itself.
    stop(_faceTween);
    stop(_glowTween);
    showLook(COIN_LOOK);
    isCalculated = isEraseByDynamite = false;
    DropPiece::initialize(stopAll);
}

void BasicPiece::restore() {
    // The arrows go back before the piece does, or its next use would begin with the old ones.
    restoreArrows();
    stop(_glowTween);
    DropPiece::restore();
}

void BasicPiece::dispose() {
    stop(_glowTween);
    stop(_faceTween);
    DropPiece::dispose();
}

void BasicPiece::become(unsigned rank, bool isEffect, bool isChangeFace, double wait) {
    // The rank has to be in place before the mode is worked out from the piece. The bill's angle
    // follows from its direction: 4 gives 240 degrees, while a coin or a person gets 0.
    rankId = rank;
    mode = PieceModeUtil::getMoneyMode(*this);
    diagonalAngle = rank == BILL || rank == DOUBLE_BILL ? updateType * DEGREES_PER_STEP : 0;
    if (wait > 0) {
        _effectTween = tween::delay(wait, tween::call(*this, [=, this] { updateRank(isEffect, isChangeFace); }));
        _effectTween->play();
    } else {
        updateRank(isEffect, isChangeFace);
    }
    // With a new rank its score has to be counted anew.
    isCalculated = false;
    DropPiece::evolve(isEffect, wait);
}

void BasicPiece::evolveMotion(unsigned gridCode) {
    // With isEffect false updateRank adds no star, so the one added next is the single one.
    become(PieceModeUtil::getRankByMode(gridCode), false);
    addBigstar(rankId == PERSON ? 2 : 0);
}

void BasicPiece::updateRank(bool isEffect, bool isChangeFace) {
    // A coin matches neither case and keeps the look it has.
    if (rankId == BILL || rankId == DOUBLE_BILL) {
        showBill();
        if (isEffect) addBigstar();
    } else if (rankId == PERSON) {
        if (isEffect) addBigstar(2);
        if (isChangeFace) {
            faceMotion();
        } else {
            showLook(PERSON_LOOK);
        }
    }
}

void BasicPiece::showBill() {
    const bool isDouble = rankId == DOUBLE_BILL;
    // There are pictures for two axes; the third is the diagonal one, turned with its arrows.
    const int axis = updateType % 3;
    if (axis == 0) {
        showLook(isDouble ? UPRIGHT_DOUBLE : UPRIGHT_BILL);
    } else {
        showLook(isDouble ? DIAGONAL_DOUBLE : DIAGONAL_BILL);
    }
    // Direction 5 is on axis 2: the diagonal picture is laid out for direction 4, and this turn of
    // 60 degrees brings it to 5, arrows included.
    if (axis == 2) _container.setRotation(SIXTY_DEGREES);
    const int drawnDirection = axis == 2 ? updateType - 1 : updateType;
    // addArrow overwrites its slot, so the old arrows have to be given back first.
    restoreArrows();
    // A double bill points both ways along its axis: a drawn direction of 4 gives the arrows 1 and
    // 4.
    addArrow(0, isDouble ? drawnDirection % 3 : drawnDirection);
    if (isDouble) addArrow(1, drawnDirection % 3 + 3);
}

void BasicPiece::addArrow(std::size_t index, int direction) {
    auto& arrow = static_cast<GamePartsFactory*>(factory)->get<ArrowIcon>(GameSubTextureID::PARTS_ARROW);
    const ArrowPlace& place = ARROW_PLACES[static_cast<std::size_t>(direction)];
    const bool isDouble = rankId == DOUBLE_BILL;
    // The frame comes first, then the size, since a centered arrow is placed by its width: 21
    // wide, it stands at x = -10.
    arrow.setCurrentFrame(place.frame);
    arrow.readjustSize();
    arrow.moveTo((isDouble ? place.doubleX : place.x).value_or(std::trunc(-arrow.width() / 2)),
                 isDouble ? place.doubleY : place.y);
    _container.addChild(arrow);
    _arrows[index] = &arrow;
}

void BasicPiece::restoreArrows() {
    for (ArrowIcon*& arrow : _arrows) {
        if (arrow) {
            arrow->removeFromParent();
            arrow->restore();
            // An empty slot keeps a second call from giving the same arrow back twice.
            arrow = nullptr;
        }
    }
}

void BasicPiece::showLook(int frame) {
    _mc.setCurrentFrame(frame);
    adjust(_mc);
}

void BasicPiece::faceMotion() {
    // Without this an earlier delay would put the lit face out before its 0.6 seconds are over.
    stop(_faceTween);
    showLook(LIT_PERSON);
    _faceTween = tween::delay(0.6, tween::call(*this, [this] { showLook(PERSON_LOOK); }));
    _faceTween->play();
}

void BasicPiece::addBigstar(int type) {
    DropPiece::addBigstar(type == 2 ? 2 : 0);
    // The picture and the arrows are added again after the star, so that they lie in front of it.
    _container.addChild(_mc);
    for (ArrowIcon* arrow : _arrows) {
        if (arrow) _container.addChild(*arrow);
    }
    toFront();
    stopTouchMotion();
    stop(_glowTween);
    // It jumps to half size, overshoots to 1.3 and settles at 1 after 0.9 seconds.
    setScale(0.5);
    _glowTween = tween::serial({tween::to(*this, {tween::scale(1.3)}, 0.2, easing::sineOut),
                                tween::to(*this, {tween::scale(1)}, 0.7, easing::elasticOut)});
    _glowTween->play();
}

void BasicPiece::changeColor(int color) {
    auto& parts = static_cast<GamePartsFactory&>(*factory);
    restoreArrows();
    // setAsset2 takes the color from the old mode, so color and mode are set after it. The new
    // resourceId makes the factory file the piece under its new color.
    setAsset2(parts.getTexturesByColorId(color));
    resourceId = parts.getTexturesIdByColorId(color);
    colorId = color;
    mode = PieceModeUtil::getMoneyMode(*this);
}

void BasicPiece::vanish(double wait, bool isMute) {
    stopTouchMotion();
    // A pulse or glow that is still running would work against the shrinking below.
    tween::stopAll(*this);
    const bool isPaper = rankId == BILL || rankId == DOUBLE_BILL;
    const auto burst = [=, this] {
        // Silent just when it is muted and has no wait; a muted piece that waits still sounds.
        if (!isMute || wait > 0) IGameSound::instance().playOneshot("game_coin03");
        moneyEffects::burst(*this);
        // Paper is gone at the burst and then stays 12 frames before it leaves, while a coin or a
        // person shrinks for 0.2 seconds.
        if (isPaper) setScale(0);
    };
    _vanishTween =
        tween::serial({tween::wait(wait), tween::call(*this, burst),
                       isPaper ? tween::waitFrames(12) : tween::to(*this, {tween::scale(0)}, 0.2, easing::sineOut),
                       tween::call(*this, [this] { leave(); })});
    _vanishTween->play(TweenClock::gameFrames());
}

void BasicPiece::personEffect(int specialPieceNum) {
    IGameSound::instance().playOneshot("effect_bonus2");
    addBigstar(2);
    // Unlike in faceMotion no delay is started here to bring the plain face back.
    showLook(LIT_PERSON);
    moneyEffects::firePerson(*this, specialPieceNum <= 1);
}

void BasicPiece::setConditionItem() {
    restoreArrows();
    if (_faceTween && _faceTween->isPlaying()) _faceTween->skipToEnd();
}

void BasicPiece::startLoopTween() {
    setScale(0);
    _loopTween = TweenUtil::getLoopTween1(*this, true, 0.7);
}

void BasicPiece::stopLoopTween() {
    stop(_loopTween);
}

void BasicPiece::onLanded() {
    // Without a puzzle view there is no container to change to.
    if (GameGlobal::puzzle) GameGlobal::puzzle->changeCoinContainer(*this);
}

bool BasicPiece::isWelcome() const {
    return rankId > COIN;
}

void BasicPiece::announce() {
    if (rankId == PERSON) {
        IGameSound::instance().evolveVoice(PieceMode::EVOLVING_PERSON_MODE, colorId);
    } else {
        DropPiece::announce();
    }
}
