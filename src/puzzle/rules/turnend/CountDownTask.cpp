/*
 * Calls countDown() on each dynamite of the field, marks those that have run out in columnSet2,
 * and reports through isFireDynamite whether there were any.
 */
#include "puzzle/rules/turnend/CountDownTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/pieces/DynamitePiece.h"

void CountDownTask::act() {
    bool explodes = false, isLastTurn = false;
    for (Piece* piece : FieldData::pieceSet) {
        auto* const dynamite = dynamic_cast<DynamitePiece*>(piece);
        if (!dynamite) {
            continue;
        }
        dynamite->countDown();
        if (!dynamite->enabled) {
            FieldData::columnSet2[dynamite->xId][dynamite->yId] = PieceMode::DYNAMITE_MODE;
        }
        explodes |= !dynamite->enabled;
        isLastTurn |= dynamite->turn == 1;
    }
    if (isLastTurn && !explodes) {
        IGameSound::instance().attentionDynamiteVoice();
    }
    // Written on every run, so a turn without an explosion clears the flag.
    PuzzlePlayInfo::isFireDynamite = explodes;
}
