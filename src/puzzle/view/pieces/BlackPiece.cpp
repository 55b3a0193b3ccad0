/*
 * Fades the cover to half opacity or to nothing within 0.2 seconds.
 */
#include "puzzle/view/pieces/BlackPiece.h"

void BlackPiece::show() {
    tween::to(*this, {tween::alpha(0.5)}, 0.2, easing::sineOut)->play();
}

void BlackPiece::hide() {
    tween::to(*this, {tween::alpha(0)}, 0.2, easing::sineOut)->play();
}
