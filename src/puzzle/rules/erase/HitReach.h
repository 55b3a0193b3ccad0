#pragma once

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/erase/EraseMode.h"

// Whether what is erased in a cell also hits a block on or beside it. Of an explosion only the cells of the dynamite
// itself count.
inline bool hitReaches(EraseMode mode, const PuzzleOperationInfo::Cell& cell, const Piece& block) {
    if (mode == EraseMode::DYNAMITE && cell.mark != 0) return false;
    return (block.xId == cell.xId && block.yId == cell.yId) ||
           FieldData::_isNeighbor(cell.xId, cell.yId, block.xId, block.yId);
}
