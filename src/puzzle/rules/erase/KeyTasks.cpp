/*
 * Handles keys that lie on a wall, in two separate tasks that share restsOnWall(). One only sets
 * the key icon state to fire; the other removes the keys, opens the walls around them and resets
 * the state.
 */
#include "puzzle/rules/erase/KeyTasks.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/view/pieces/WallPiece.h"

namespace {

// Whether a piece is a key that has fallen onto a wall.
bool restsOnWall(const Piece& piece) {
    const auto& covers = FieldData::enemySet2[piece.xId];
    // The cell that the key would fall into next: from yId 4 it is 5 under normal gravity and 3
    // otherwise. At the edge it lies outside the column, hence the range check before covers is
    // read.
    const int next = piece.yId + (FieldData::isNormalGravityAt(piece.xId) ? 1 : -1);
    return PieceModeUtil::isKeyIconMode(FieldData::columnSet2[piece.xId][piece.yId]) && next >= 0 &&
           next < static_cast<int>(covers.size()) && PieceModeUtil::isWallMode(covers[next]);
}

}  // namespace

void SetExistFireKeyTask::act() {
    for (const Piece* piece : FieldData::pieceSet) {
        if (restsOnWall(*piece)) PuzzleOperationInfo::keyIconState = PuzzleOperationInfo::KEY_ICON_FIRE;
    }
}

void DetectEffectKeyIconTask::act() {
    FieldData::Pieces keys, walls;
    // Copied out first, so that the loop that pops keys doesn't walk pieceSet itself.
    std::ranges::copy_if(FieldData::pieceSet, std::back_inserter(keys), [](const Piece* p) { return restsOnWall(*p); });
    for (Piece* key : keys) {
        FieldData::getNeighborPieceFromVector(key->xId, key->yId, walls, FieldData::wallPieceSet);
        FieldData::pop(*key);
        key->vanish();
    }
    for (Piece* wall : walls) {
        FieldData::enemySet2[wall->xId][wall->yId] = 0;
        FieldData::popEnemy(*wall);
        dynamic_cast<WallPiece&>(*wall).unLock();
        PuzzleOperationInfo::keyIconState = PuzzleOperationInfo::KEY_ICON_NONE;
    }
}
