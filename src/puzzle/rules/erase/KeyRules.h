#pragma once

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceModeUtil.h"

namespace KeyRules {

// Whether a piece is a key that has fallen onto a wall.
inline bool restsOnWall(const Piece& piece) {
    const auto& covers = FieldData::enemySet2[piece.xId];
    const int next = piece.yId + (FieldData::isNormalGravityAt(piece.xId) ? 1 : -1);
    return PieceModeUtil::isKeyIconMode(FieldData::columnSet2[piece.xId][piece.yId]) && next >= 0 &&
           next < static_cast<int>(covers.size()) && PieceModeUtil::isWallMode(covers[next]);
}

}  // namespace KeyRules
