/*
 * Turns the carousel one step and keeps way, fence and step in its mode.
 */
#include "puzzle/view/pieces/CarouselPiece.h"

#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/view/pieces/Turning.h"

void CarouselPiece::dispose() {
    _turning.stop();
    LockPiece::dispose();
}

void CarouselPiece::evolve(bool, double) {
    // A hundreds digit of 1 means counter-clockwise and mirrors the picture.
    _mc.setScaleX(mode / 100 % 10 == 1 ? -1 : 1);
}

void CarouselPiece::rotate(int way) {
    const unsigned step = (static_cast<unsigned>(PieceModeUtil::getCarouselRotateIndex(mode)) + 1) % 6;
    // From step 5, fence 2 and way -1 add 100 + 20 + 0.
    mode = PieceMode::CAROUSEL_MODE + (way < 0 ? 100 : 0) + 10 * fenceType + step;
    _turning.start(*this, way, 0.2, easing::sineOut);
}
