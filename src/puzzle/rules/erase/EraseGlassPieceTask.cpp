/*
 * Collects the glass that this step reaches, then hits each entry. Modes that hit neighbours find
 * a glass once, however many cells touch it; for the others it is found once per entry of its
 * cell. A hit keeps the code in enemySet2 and the glass's own mode the same, until the last one
 * takes the glass off the board.
 */
#include "puzzle/rules/erase/EraseGlassPieceTask.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/rules/erase/HitReach.h"
#include "puzzle/view/pieces/GlassPiece.h"

namespace {

// What a hit leaves of it; 0 for one that breaks.
unsigned afterHit(unsigned code) {
    // GLASS_MODE3 lasts three hits, by way of GLASS_MODE3_2 and GLASS_MODE3_3; GLASS_MODE2 lasts
    // two.
    switch (code) {
    case PieceMode::GLASS_MODE2: return PieceMode::GLASS_MODE2_2;
    case PieceMode::GLASS_MODE3: return PieceMode::GLASS_MODE3_2;
    case PieceMode::GLASS_MODE3_2: return PieceMode::GLASS_MODE3_3;
    default: return 0;
    }
}

}  // namespace

void EraseGlassPieceTask::act() {
    for (GlassPiece* glass : hitsNeighbours(_eraseMode) ? collectAround() : collectOnCells()) {
        // An earlier entry of this step may have broken it.
        if (std::ranges::find(FieldData::glassPieceSet, glass) != FieldData::glassPieceSet.end()) hit(*glass);
    }
}

std::vector<GlassPiece*> EraseGlassPieceTask::collectAround() const {
    std::vector<GlassPiece*> reached;
    for (Piece* piece : FieldData::glassPieceSet) {
        const auto reaches = [&](const PuzzleOperationInfo::Cell& cell) {
            return hitReaches(_eraseMode, cell, *piece);
        };
        if (std::ranges::any_of(_cells, reaches)) {
            // Glass beside the cells reacts without delay; glass found on a cell keeps the wait it
            // was given before.
            piece->waitTime = 0;
            reached.push_back(dynamic_cast<GlassPiece*>(piece));
        }
    }
    return reached;
}

std::vector<GlassPiece*> EraseGlassPieceTask::collectOnCells() const {
    std::vector<GlassPiece*> glasses;
    for (const PuzzleOperationInfo::Cell& cell : _cells) {
        // A cell without a block or with another kind of block fails the cast and is skipped.
        if (auto* glass = dynamic_cast<GlassPiece*>(FieldData::getEnemy(cell.xId, cell.yId))) glasses.push_back(glass);
    }
    return glasses;
}

void EraseGlassPieceTask::hit(GlassPiece& glass) const {
    const unsigned left = _eraseMode == EraseMode::DYNAMITE ? 0 : afterHit(glass.mode);
    FieldData::enemySet2[glass.xId][glass.yId] = left;
    if (left == 0) {
        FieldData::popEnemy(glass);
        glass.unLock(glass.waitTime);
    } else {
        glass.powerDown(glass.waitTime);
        // Changed after powerDown, which still finds the old mode on the glass.
        glass.mode = left;
    }
}
