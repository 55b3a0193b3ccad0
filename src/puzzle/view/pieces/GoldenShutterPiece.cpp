/*
 * Shows a count of diamonds that runs smoothly to its new value. `turn` is the real count and
 * changes at once, while `_num` is what the label shows and follows it within 0.3 seconds.
 */
#include "puzzle/view/pieces/GoldenShutterPiece.h"

#include <algorithm>

#include "puzzle/model/PieceModeUtil.h"

void GoldenShutterPiece::setAsset2(const Textures& textures) {
    addContainer(textures);
    _mc.moveTo(0, 0);
    _mc.setPivot(55, 49);
    _label.moveTo(-40, -25);
    _container.addChild(_label);
}

void GoldenShutterPiece::initialize(bool stopAll) {
    ShutterPiece::initialize(stopAll);
    runCounter();
}

void GoldenShutterPiece::setTurn(unsigned code) {
    // Code 6012 gives 12. A code below 6000 wraps round to a huge unsigned number and so ends at
    // 5, like those above 6030.
    const unsigned diamonds = code - 6000;
    turn = diamonds >= 1 && diamonds <= 30 ? static_cast<int>(diamonds) : 5;
    runCounter();
}

bool GoldenShutterPiece::countDown(int diamonds) {
    // Stops at zero: 2 left and 5 erased gives 0, and the result is false. The new count must be
    // in place before the code is made from the piece.
    turn = std::max(turn - diamonds, 0);
    mode = PieceModeUtil::getGoldenShutterPieceMode(*this);
    setScale(1.3);
    runCounter();
    tween::serial({tween::wait(0.15), tween::to(*this, {tween::scale(1)}, 0.3, easing::expoOut)})->play();
    return turn > 0;
}

void GoldenShutterPiece::setNum(int num) {
    // The tween calls this on its way, so the text is made anew only when the whole number
    // changes.
    if (num >= 0 && num != _num) {
        _num = num;
        _label.setText(std::to_string(num));
    }
}

void GoldenShutterPiece::runCounter() {
    stop(_counter);
    _counter = tween::to(*this, {toValue<&GoldenShutterPiece::num, &GoldenShutterPiece::setNum>(turn)}, 0.3);
    _counter->play();
}
