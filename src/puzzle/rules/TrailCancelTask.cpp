/*
 * Ends the touch state of every piece on the field, traced or not; the motion starts before the
 * flags are cleared.
 */
#include "puzzle/rules/TrailCancelTask.h"

#include "puzzle/model/FieldData.h"

void TrailCancelTask::act() {
    for (Piece* piece : FieldData::pieceSet) {
        piece->onTouchOutMotion();
        piece->isTouched = piece->isTrailed = false;
    }
}
