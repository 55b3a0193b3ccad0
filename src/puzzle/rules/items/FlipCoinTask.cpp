/*
 * Picks random roll tiles, staggers them by waits and has their cells marked through
 * DetectEraseOrEvolveTask.
 */
#include "puzzle/rules/items/FlipCoinTask.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/erase/DetectEraseOrEvolveTask.h"

TweenPtr FlipCoinTask::cutin() {
    return GameGlobal::cutInEffect->showFlipCoin();
}

double FlipCoinTask::apply() {
    constexpr double BETWEEN = 0.2;
    constexpr int TILES = 3;
    PuzzleOperationInfo::xySet.clear();
    double wait = 0;
    for (Piece* tile : FieldData::getRandomRollPiece(TILES)) {
        // The tiles get 0, 0.2 and 0.4. A piece on a tile shares its wait, so both react together;
        // a tile may also lie bare.
        tile->waitTime = wait;
        if (Piece* piece = FieldData::getPiece(tile->xId, tile->yId)) piece->waitTime = wait;
        PuzzleOperationInfo::xySet.push_back({tile->xId, tile->yId});
        wait += BETWEEN;
    }
    Task::run<DetectEraseOrEvolveTask>(PuzzleOperationInfo::xySet, false);
    return 0;
}
