/*
 * Calls onTouchOutMotion() and clears both trace flags on every piece of the field.
 */
#include "puzzle/rules/trace/TrailCancelTask.h"

#include "puzzle/model/FieldData.h"

void TrailCancelTask::act() {
    for (Piece* piece : FieldData::pieceSet) {
        piece->onTouchOutMotion();
        piece->isTouched = piece->isTrailed = false;
    }
}
