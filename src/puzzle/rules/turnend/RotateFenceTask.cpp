/*
 * Turns each fence that may rotate, copies its mode to enemySet2 so that the grid agrees with the
 * piece, and plays one sound if any has turned.
 */
#include "puzzle/rules/turnend/RotateFenceTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/pieces/FencePiece.h"

void RotateFenceTask::act() {
    bool hasTurned = false;
    for (Piece* piece : FieldData::fencePieceSet) {
        auto* const fence = dynamic_cast<FencePiece*>(piece);
        if (fence && fence->enableRotate) {
            fence->rotate();
            FieldData::enemySet2[fence->xId][fence->yId] = fence->mode;
            hasTurned = true;
        }
    }
    if (hasTurned) {
        IGameSound::instance().playOneshot("game_rotateFence");
    }
}
