/*
 * Collects the keys that rest on a wall, takes them off the board and then opens the walls found
 * around them.
 */
#include "puzzle/rules/erase/DetectEffectKeyIconTask.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/erase/KeyRules.h"
#include "puzzle/view/pieces/WallPiece.h"

void DetectEffectKeyIconTask::act() {
    FieldData::Pieces keys, walls;
    std::ranges::copy_if(FieldData::pieceSet, std::back_inserter(keys), [](const Piece* p) { return KeyRules::restsOnWall(*p); });
    for (Piece* key : keys) {
        FieldData::getNeighborPieceFromVector(key->xId, key->yId, walls, FieldData::wallPieceSet);
        FieldData::pop(*key);
        key->vanish();
    }
    // Walls open only after the last key has looked around, so no key misses a wall that it shares
    // with another.
    for (Piece* wall : walls) {
        FieldData::enemySet2[wall->xId][wall->yId] = 0;
        FieldData::popEnemy(*wall);
        dynamic_cast<WallPiece&>(*wall).unLock();
        PuzzleOperationInfo::keyIconState = PuzzleOperationInfo::KEY_ICON_NONE;
    }
}
