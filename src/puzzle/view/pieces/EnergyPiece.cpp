/*
 * Turns a stage code into a signed value, draws it as a number with a unit and, when the piece is
 * erased, flies it to the footer. `turn` is what the parts share: setTurn fills it, and the font,
 * the sign and the frame of the unit follow from it. So setTurn has to come after initialize,
 * which puts `turn` back to 5, and before setConditionItem, which reads the sign.
 */
#include "puzzle/view/pieces/EnergyPiece.h"

#include <cstdlib>

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/AbstractResourceFactory.h"

namespace {

constexpr int MOST = 10;
constexpr std::string_view GAIN_FONT = "turnPieceFont1";
constexpr std::string_view LOSS_FONT = "turnPieceFont2";

}  // namespace

void EnergyPiece::setAsset2(const Textures& textures) {
    addContainer(textures);
    _mc.moveTo(0, 0);
    // The pivot lies 6 below the middle, so the image is drawn 6 higher; setConditionItem takes
    // this back with a y of 6.
    _mc.setPivot(_mc.width() / 2, _mc.height() / 2 + 6);
    _label.moveTo(-50, -34);
    _container.addChild(_label);
    _unit.setTextures(factory->getTexturesById(GameSubTextureID::PARTS_TURN_PIECE_TXT));
    _unit.moveTo(-20, 8);
    _container.addChild(_unit);
}

void EnergyPiece::initialize(bool stopAll) {
    turn = 5;
    ColoredPiece::initialize(stopAll);
    _label.setVisible(true);
    // A pooled piece may come back from setConditionItem, which hides the unit.
    _unit.setVisible(true);
}

void EnergyPiece::setTurn(unsigned code, bool) {
    // Counts from 700: 703 gives 3, 713 gives 10 - 13 = -3 and 720 gives -10. Any other code, also
    // one below 700, gives 5.
    const int n = static_cast<int>(code) - 700;
    turn = n >= 1 && n <= MOST ? n : n > MOST && n <= 2 * MOST ? MOST - n : 5;

    const bool isGain = turn > 0;
    const bool isTimed = PuzzlePlayInfo::stageData->isTimed();
    _label.setText((isGain ? "+" : "") + std::to_string(turn), isGain ? GAIN_FONT : LOSS_FONT);
    const bool isWide = std::abs(turn) >= MOST;
    _label.setScale(isWide ? 0.85 : 1);
    _label.moveTo(isWide ? -42 : -50, isWide ? -30 : -34);

    // Frames 0 and 1 are gain and loss in turns, 2 and 3 the same for timed stages.
    _unit.setCurrentFrame((isGain ? 0 : 1) + (isTimed ? 2 : 0));
    _unit.readjustSize();
    _unit.setX(isTimed ? -10 : -20);
}

void EnergyPiece::vanish(double wait, bool) {
    stopTouchMotion();
    if (PuzzleBonusInfo::isBonusTime) {
        shrinkAway(wait, 0.15, "game_energyErase");
    } else {
        fly(wait);
    }
}

void EnergyPiece::fly(double wait) {
    // Without a board both points stay at the piece's own place, so it only turns and shrinks
    // there.
    Point to{x(), y()}, bend = to;
    if (PuzzleView* view = GameGlobal::puzzle) {
        const double scale = view->scaleX();
        const Point footer = GameGlobal::footer->position();
        bend = {x() - 80 / scale, y() - 100 / scale};
        // Brings the footer into the scale of the board: with the footer at 500, the board at 20
        // and a scale of 0.8, x is 480 / 0.8 + 60 = 660.
        to = {(footer.x - view->x()) / scale + 60, (footer.y - view->y()) / scale + 110};
    }
    const auto takeOff = [this] {
        IGameSound::instance().playOneshot("game_energyErase");
        GameGlobal::effectBase->addChild(*this);  // in front of the footer, too
    };
    _vanishTween = tween::serial({tween::wait(wait), tween::call(*this, takeOff),
                                  tween::parallel({tween::to(*this, {tween::rotation(0.3)}, 0.2, easing::quadInOut),
                                                   tween::to(*this, {tween::scale(0.5)}, 0.45, easing::quadInOut),
                                                   tween::to(*this, tween::curve(bend, to), 0.45, easing::quadInOut)}),
                                  tween::call(*this, [this] { leave(); })});
    _vanishTween->play();
}

void EnergyPiece::setConditionItem() {
    _mc.setY(6);
    _label.setText(turn > 0 ? "+" : "-", turn > 0 ? GAIN_FONT : LOSS_FONT);
    _label.setScale(2);
    _label.moveTo(-96, -46);
    _unit.setVisible(false);
}

unsigned EnergyPiece::currentMode() const {
    return PieceModeUtil::getEnergyPieceMode(*this);
}
