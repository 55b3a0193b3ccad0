/*
 * Damages the blocks that an erasure reaches. They are first collected, either around the given
 * cells or directly on them as the erase mode demands, and then hit once each. A hit removes a
 * block or gives it its next code. Resting stones keep their code in enemySet2 and falling ones in
 * columnSet2, and the block's own mode has to agree with it.
 */
#include "puzzle/rules/EraseLockPieceTask.h"

#include <algorithm>

#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/view/LockPiece.h"

namespace {

constexpr unsigned STONE = 1100, HARD_STONE = 1110, CRACKED_STONE = 1120, BRICK = 1130;
constexpr unsigned FALLING_STONE = 1105, SPARED_STONE = 1106, FALLING_HARD_STONE = 1115, SPARED_HARD_STONE = 1116,
                   CRACKED_FALLING_STONE = 1125;

// Several cells can reach the same block. Without this check one erasure would hit a hard stone
// twice, from 1110 to 1120 and then off the field.
void addOnce(FieldData::Pieces& blocks, Piece* block) {
    if (std::ranges::find(blocks, block) == blocks.end()) {
        blocks.push_back(block);
    }
}

void becomeFalling(LockPiece& stone, unsigned code) {
    stone.mode = FieldData::columnSet2[stone.xId][stone.yId] = code;
}

}  // namespace

void EraseLockPieceTask::act() {
    // The list is complete before the first hit, because hits take blocks off the field.
    for (Piece* block : hitsNeighbours(_eraseMode) ? collectAround() : collectOnCells()) {
        if (auto* lock = dynamic_cast<LockPiece*>(block)) {
            hit(*lock);
        }
    }
}

FieldData::Pieces EraseLockPieceTask::collectAround() const {
    FieldData::Pieces blocks;
    for (const PuzzleOperationInfo::Cell& cell : _cells) {
        // Of an explosion only the cells of the dynamite itself count.
        if (_eraseMode == EraseMode::DYNAMITE && cell.mark != 0) {
            continue;
        }
        for (Piece* block : FieldData::lockPieceSet) {
            const bool isReached = (block->xId == cell.xId && block->yId == cell.yId) ||
                                   FieldData::_isNeighbor(cell.xId, cell.yId, block->xId, block->yId);
            // Bricks give way only to a dynamite here, and collectOnCells leaves them out
            // altogether.
            if (isReached && (_eraseMode == EraseMode::DYNAMITE || !PieceModeUtil::isLockBlickMode(block->mode))) {
                addOnce(blocks, block);
            }
        }
    }
    return blocks;
}

FieldData::Pieces EraseLockPieceTask::collectOnCells() const {
    FieldData::Pieces blocks;
    for (const PuzzleOperationInfo::Cell& cell : _cells) {
        Piece* const block = FieldData::getEnemyExceptFence(cell.xId, cell.yId);
        const bool isStone = block && PieceModeUtil::isLockMode(block->mode) && !PieceModeUtil::isLockBlickMode(block->mode);
        if (!isStone && !(block && PieceModeUtil::isMirrorMode(block->mode))) {
            continue;
        }
        // These break the hardest stone at once.
        if (block->mode == HARD_STONE) block->mode = STONE;
        // 1115 becomes 1105, so hit removes the block instead of leaving it at 1125.
        if (block->mode == FALLING_HARD_STONE) block->mode = FALLING_STONE;
        addOnce(blocks, block);
    }
    return blocks;
}

void EraseLockPieceTask::hit(LockPiece& block) {
    const int xId = block.xId, yId = block.yId;
    const double wait = block.mode == BRICK ? 0 : block.waitTime;
    switch (block.mode) {
    case STONE:
    case CRACKED_STONE:
    case BRICK:
    case 9000:
        FieldData::enemySet2[xId][yId] = 0;
        FieldData::popEnemy(block);
        block.unLock(wait);
        break;
    case HARD_STONE:
        FieldData::enemySet2[xId][yId] = CRACKED_STONE;
        // powerDown is called while the block still has its old code.
        block.powerDown(wait);
        block.mode = CRACKED_STONE;
        break;
    case FALLING_STONE:
    case CRACKED_FALLING_STONE:
        // A falling stone is taken out by both popEnemy and pop, a resting one by popEnemy and its
        // entry in enemySet2.
        FieldData::popEnemy(block);
        FieldData::pop(block);
        block.unLock(wait);
        break;
    case FALLING_HARD_STONE:
        block.powerDown(wait);
        becomeFalling(block, CRACKED_FALLING_STONE);
        break;
    // The first hit on a spared stone only changes its code. Hit from around, 1116 takes three: to
    // 1115, to 1125, and off the field.
    case SPARED_STONE: becomeFalling(block, FALLING_STONE); break;
    case SPARED_HARD_STONE: becomeFalling(block, FALLING_HARD_STONE); break;
    default: break;
    }
}
