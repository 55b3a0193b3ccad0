/*
 * Counts up each dynamite on the field, which it recognises by its class, and leaves other pieces
 * alone.
 */
#include "puzzle/rules/CountUpTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/view/DynamitePiece.h"

void CountUpTask::act() {
    for (Piece* piece : FieldData::pieceSet) {
        if (auto* dynamite = dynamic_cast<DynamitePiece*>(piece)) {
            dynamite->countUp();
        }
    }
}
