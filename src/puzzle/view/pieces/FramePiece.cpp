/*
 * Warns with a blink and a wobble before the frame of a cell drops. The count of the cell drives
 * it through updateSwing, and both initialize and restore end the blink, so a pooled frame does
 * not go on flashing.
 */
#include "puzzle/view/pieces/FramePiece.h"

#include "puzzle/model/MapItemData.h"

void FramePiece::initialize(bool) {
    stopBlink();
    PieceBase::initialize(false);
}

void FramePiece::restore() {
    stopBlink();
    IGameResource::restore();
}

void FramePiece::updateSwing(MapItemData& cell) {
    if (cell.turn() == 0) {
        dropBySwing(true);
        return;
    }
    startSwingLoop(cell, _mc, _iniX, _iniY);
    // Long flashes of 0.6 seconds at a count of 2, quick ones of 0.25 at 1.
    if (cell.turn() <= 2) blink(cell.turn() == 1 ? 0.25 : 0.6);
}

void FramePiece::blink(double seconds) {
    stopBlink();
    const auto show = [this](int frame) { return tween::call(*this, [this, frame] { _mc.setCurrentFrame(frame); }); };
    _blink = tween::repeat(0, tween::serial({show(1), tween::wait(seconds), show(0), tween::wait(seconds)}));
    _blink->play();
}

void FramePiece::stopBlink() {
    stop(_blink);
}
