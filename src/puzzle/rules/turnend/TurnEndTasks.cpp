/*
 * Holds four tasks that each walk the field once: dynamite counts down or up, rotating fences
 * turn, and map cells update their motion. Spent dynamite is written to columnSet2 and a turned
 * fence to enemySet2, so that the code grids agree with the pieces.
 */
#include "puzzle/rules/turnend/TurnEndTasks.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/pieces/DynamitePiece.h"
#include "puzzle/view/pieces/FencePiece.h"

void CountDownTask::act() {
    bool explodes = false, isLastTurn = false;
    for (Piece* piece : FieldData::pieceSet) {
        auto* const dynamite = dynamic_cast<DynamitePiece*>(piece);
        if (!dynamite) continue;
        dynamite->countDown();
        if (!dynamite->enabled) FieldData::columnSet2[dynamite->xId][dynamite->yId] = PieceMode::DYNAMITE_MODE;
        explodes |= !dynamite->enabled;
        isLastTurn |= dynamite->turn == 1;
    }
    // Warns once, however many are on their last turn, and not at all if one explodes.
    if (isLastTurn && !explodes) IGameSound::instance().attentionDynamiteVoice();
    PuzzlePlayInfo::isFireDynamite = explodes;
}

void CountUpTask::act() {
    for (Piece* piece : FieldData::pieceSet) {
        if (auto* dynamite = dynamic_cast<DynamitePiece*>(piece)) dynamite->countUp();
    }
}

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
    // One sound serves all fences, and none plays if nothing turned.
    if (hasTurned) IGameSound::instance().playOneshot("game_rotateFence");
}

void UpdateLostPieceTask::act() {
    for (auto& column : FieldData::mapItemDataSet) {
        for (MapItemData& cell : column) cell.updateMotion();
    }
}
