/*
 * Tries three times to spend a second or a turn, depending on the stage, and runs
 * EvolveRandomPieceTask for each one granted.
 */
#include "puzzle/rules/turnend/EvolveByResourceTask.h"

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/items/EvolveRandomPieceTask.h"

namespace {

// Asking uses the second up, whatever the answer.
bool spendSecond() {
    if (!GameGlobal::timer.enableBonus()) {
        return false;
    }
    GameGlobal::footer->updateSecond(static_cast<int>(GameGlobal::timer.lifeCount()));
    return true;
}

bool spendTurn() {
    // A refusal returns before progress(), so neither it nor the footer update runs.
    if (!GameGlobal::turnLogic.enableGame()) {
        return false;
    }
    GameGlobal::turnLogic.progress();
    GameGlobal::footer->updateInfo();
    return true;
}

}  // namespace

void EvolveByResourceTask::act() {
    const bool isTimed = PuzzlePlayInfo::stageData->isTimed();
    for (int i = 0; i < 3; ++i) {
        // A refusal does not end the loop; the next pass asks anew.
        if (isTimed ? spendSecond() : spendTurn()) {
            run<EvolveRandomPieceTask>();
        }
    }
}
