/*
 * Answers what the opening board asks of the rules by passing it on to the tutorial data, the
 * depth sorting and the shuffling. tutorialColor needs PuzzlePlayInfo::stageData to be set.
 */
#include "puzzle/rules/BoardRules.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/DepthSortTask.h"
#include "puzzle/rules/ShuffleRules.h"
#include "puzzle/rules/TutorialLevelData.h"

int BoardRules::tutorialColor(int cell) const {
    return TutorialLevelData::getLevelColor(static_cast<int>(PuzzlePlayInfo::stageData->level), cell);
}

void BoardRules::sortDepth() {
    Task::run<DepthSortTask>();
}

void BoardRules::shuffle(bool useRetry) {
    ShuffleRules::shuffle(true, useRetry);
    // Places each piece at its own cell again, so that a changed xId or yId shows.
    for (Piece* piece : FieldData::pieceSet) piece->setPosition(piece->xId, piece->yId);
}
