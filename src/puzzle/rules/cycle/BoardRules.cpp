/*
 * Connects the board with the rules when a play opens: colours of a tutorial come from its level's
 * data, sorting runs as a task, and shuffling goes to shuffleRules. The stage data has to be there
 * before a colour is asked for.
 */
#include "puzzle/rules/cycle/BoardRules.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/items/ShuffleRules.h"
#include "puzzle/rules/lessons/TutorialLevelData.h"
#include "puzzle/rules/refill/DepthSortTask.h"

int BoardRules::tutorialColor(int cell) const {
    return TutorialLevelData::getLevelColor(static_cast<int>(PuzzlePlayInfo::stageData->level), cell);
}

void BoardRules::sortDepth() {
    Task::run<DepthSortTask>();
}

void BoardRules::shuffle(bool useRetry) {
    shuffleRules::shuffle(true, useRetry);
    // The shuffle is followed by setPosition for every piece, which brings the picture in line
    // with the cells.
    for (Piece* piece : FieldData::pieceSet) piece->setPosition(piece->xId, piece->yId);
}
