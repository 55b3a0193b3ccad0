/*
 * Finds the blocks that this step reaches, beside the cells or on them as the mode says, and
 * passes each on to hit. Both collectors add a block only once, so several cells that touch one
 * stone still cost it a single hit. hit then either removes the block or moves it to its next,
 * weaker state.
 */
#include "puzzle/rules/erase/EraseLockPieceTask.h"

#include "devkit/brambletoft/VectorUtil.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/rules/erase/HitReach.h"
#include "puzzle/view/pieces/LockPiece.h"

namespace {

void becomeFalling(LockPiece& stone, unsigned code) {
    // The code of a falling stone is kept in columnSet2, among the pieces, and has to match its
    // own mode.
    stone.mode = FieldData::columnSet2[stone.xId][stone.yId] = code;
}

}  // namespace

void EraseLockPieceTask::act() {
    for (Piece* block : hitsNeighbours(_eraseMode) ? collectAround() : collectOnCells()) {
        if (auto* lock = dynamic_cast<LockPiece*>(block)) hit(*lock);
    }
}

FieldData::Pieces EraseLockPieceTask::collectAround() const {
    FieldData::Pieces blocks;
    for (const PuzzleOperationInfo::Cell& cell : _cells) {
        for (Piece* block : FieldData::lockPieceSet) {
            // Blocks of this mode give way to dynamite alone; the other collector leaves them out
            // altogether.
            const bool breaks = _eraseMode == EraseMode::DYNAMITE || !PieceModeUtil::isLockBlickMode(block->mode);
            if (breaks && hitReaches(_eraseMode, cell, *block)) brambletoft::VectorUtil::addOnce(blocks, block);
        }
    }
    return blocks;
}

FieldData::Pieces EraseLockPieceTask::collectOnCells() const {
    FieldData::Pieces blocks;
    for (const PuzzleOperationInfo::Cell& cell : _cells) {
        // Of several blocks in a cell only this one is hit, apart from the falling stone below.
        const Piece* const top = FieldData::getEnemyExceptFence(cell.xId, cell.yId);
        for (Piece* const block : FieldData::lockPieceSet) {
            const bool isHere = block->xId == cell.xId && block->yId == cell.yId;
            // The flip coin takes a falling stone off the board, whatever covers it.
            const bool isTaken =
                PieceModeUtil::isLockDropMode(block->mode) && FieldData::getPiece(cell.xId, cell.yId) != block;
            if (!isHere || (block != top && !isTaken) || PieceModeUtil::isLockBlickMode(block->mode)) continue;
            // These break the hardest stone at once.
            if (block->mode == PieceMode::LOCK_MODE2) block->mode = PieceMode::LOCK_MODE;
            if (block->mode == PieceMode::LOCK_DROP_MODE2) block->mode = PieceMode::LOCK_DROP_MODE;
            brambletoft::VectorUtil::addOnce(blocks, block);
        }
    }
    return blocks;
}

void EraseLockPieceTask::hit(LockPiece& block) {
    const int xId = block.xId, yId = block.yId;
    // A brick goes at once; the others wait for the time set on them.
    const double wait = block.mode == PieceMode::LOCK_BRICK_MODE ? 0 : block.waitTime;
    switch (block.mode) {
    case PieceMode::LOCK_MODE:
    case PieceMode::LOCK_MODE2_2:
    case PieceMode::LOCK_BRICK_MODE:
    case PieceMode::MIRROR_MODE:
        FieldData::enemySet2[xId][yId] = 0;
        FieldData::popEnemy(block);
        block.unLock(wait);
        break;
    // The first of two hits: the stone stays on the board and the next hit finds LOCK_MODE2_2,
    // which removes it.
    case PieceMode::LOCK_MODE2:
        FieldData::enemySet2[xId][yId] = PieceMode::LOCK_MODE2_2;
        block.powerDown(wait);
        block.mode = PieceMode::LOCK_MODE2_2;
        break;
    case PieceMode::LOCK_DROP_MODE:
    case PieceMode::LOCK_DROP_MODE2_2:
        // A falling stone is popped both as a block and as a piece, so that neither set keeps it.
        FieldData::popEnemy(block);
        FieldData::pop(block);
        block.unLock(wait);
        break;
    case PieceMode::LOCK_DROP_MODE2:
        block.powerDown(wait);
        becomeFalling(block, PieceMode::LOCK_DROP_MODE2_2);
        break;
    // A spared stone is not harmed by this hit but only goes back to falling. SPARED_DROP2 thus
    // needs three in all to go: to LOCK_DROP_MODE2, to LOCK_DROP_MODE2_2, and off the board.
    case PieceMode::SPARED_DROP: becomeFalling(block, PieceMode::LOCK_DROP_MODE); break;
    case PieceMode::SPARED_DROP2: becomeFalling(block, PieceMode::LOCK_DROP_MODE2); break;
    default: break;
    }
}
