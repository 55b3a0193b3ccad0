/*
 * Keeps the frame of a colored piece in step with its color, and gives subclasses a common way to
 * shrink and leave.
 */
#include "puzzle/view/pieces/ColoredPiece.h"

#include "puzzle/model/PieceModeUtil.h"

void ColoredPiece::initialize(bool stopAll) {
    DropPiece::initialize(stopAll);
    // An exit may have left the inner picture at scale 0, as the dynamite's does.
    _mc.setAlpha(1);
    _mc.setScale(1);
}

void ColoredPiece::changeColor(int color) {
    colorId = color;
    _mc.setCurrentFrame(color);
    mode = currentMode();
}

void ColoredPiece::changeRandomColor() {
    // Mode 104 gives color 4.
    colorId = static_cast<int>(PieceModeUtil::getRandomNormalMode()) - 100;
    _mc.setCurrentFrame(colorId);
}

void ColoredPiece::shrinkAway(double wait, double seconds, std::string_view sound) {
    const auto sayIt = [sound] {
        // An empty name means silence.
        if (!sound.empty()) IGameSound::instance().playOneshot(sound);
    };
    _vanishTween = tween::serial({tween::wait(wait), tween::call(*this, sayIt),
                                  tween::to(*this, {tween::scale(0)}, seconds, easing::sineOut),
                                  tween::call(*this, [this] { leave(); })});
    _vanishTween->play();
}
