/*
 * Goes through the pieces of the field and calls countUp() on those that are dynamite.
 */
#include "puzzle/rules/turnend/CountUpTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/view/pieces/DynamitePiece.h"

void CountUpTask::act() {
    for (Piece* piece : FieldData::pieceSet) {
        if (auto* dynamite = dynamic_cast<DynamitePiece*>(piece)) {
            dynamite->countUp();
        }
    }
}
