#include "puzzle/model/PuzzleOperationInfo.h"

void PuzzleOperationInfo::readyGame() {
    result = false;
    xySet.clear();
    colorId = 0;
    personNum = 0;
    existFirePiece = existFirePerson = existFireDynamite = false;
    keyIconState = KEY_ICON_NONE;
    lockShutter = allErase = false;
    dropWaitTime = evolvePieceWaitTime = 0;  // or the play before would slow this one down
}
