/*
 * Opens all shutters together once the total score is at least the stage's shutterScore; before
 * that, a run changes nothing. The lock flag, the cell codes and the enemy entries are cleared at
 * once, and only the visible opening takes time.
 */
#include "puzzle/rules/erase/UnlockShutterTask.h"

#include <algorithm>
#include <functional>

#include "platform/motion/Tween.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/ShutterPiece.h"

void UnlockShutterTask::act() {
    if (PuzzleScoreInfo::totalScore() < static_cast<std::int64_t>(PuzzlePlayInfo::stageData->shutterScore)) {
        return;
    }
    PuzzleOperationInfo::lockShutter = false;
    // The list is copied, since popEnemy() is called while it is walked.
    FieldData::Pieces shutters = FieldData::shutterPieceSet;
    std::ranges::stable_sort(shutters, std::greater(), [](const Piece* shutter) { return shutter->y(); });
    double wait = 0;
    for (Piece* shutter : shutters) {
        FieldData::enemySet2[shutter->xId][shutter->yId] = 0;
        FieldData::popEnemy(*shutter);
        dynamic_cast<ShutterPiece&>(*shutter).unlock(wait);
        wait += 0.03;
    }
    // This time is fixed and doesn't grow with the number of shutters; of ten, the last starts at
    // 0.27.
    tween::delayedCall(*GameGlobal::puzzle, 0.7, [] { GameGlobal::footer->unlockShutter(); });
}
