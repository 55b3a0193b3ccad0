/*
 * Sets the key icon state to fire if a key lies on a wall, and otherwise leaves it as it was.
 */
#include "puzzle/rules/erase/SetExistFireKeyTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/erase/KeyRules.h"

void SetExistFireKeyTask::act() {
    for (const Piece* piece : FieldData::pieceSet) {
        if (KeyRules::restsOnWall(*piece)) {
            PuzzleOperationInfo::keyIconState = PuzzleOperationInfo::KEY_ICON_FIRE;
        }
    }
}
