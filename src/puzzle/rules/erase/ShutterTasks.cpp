/*
 * Opens shutters for two reasons: a score that has been reached, or diamonds that count golden
 * shutters down. In both tasks the cell's code and the enemy entry go at once, while the opening
 * itself is spread out by waits.
 */
#include "puzzle/rules/erase/ShutterTasks.h"

#include <algorithm>
#include <functional>

#include "platform/motion/Tween.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/GoldenShutterPiece.h"
#include "puzzle/view/pieces/ShutterPiece.h"

void UnlockShutterTask::act() {
    if (!PuzzleScoreInfo::hasReached(PuzzlePlayInfo::stageData->shutterScore)) return;
    PuzzleOperationInfo::lockShutter = false;
    // A copy, because the loop pops shutters while it walks the list.
    FieldData::Pieces shutters = FieldData::shutterPieceSet;
    // The largest y opens first, and equal heights keep their order. Each shutter starts 0.03
    // after the one before, so the third waits 0.06.
    std::ranges::stable_sort(shutters, std::greater(), [](const Piece* shutter) { return shutter->y(); });
    double wait = 0;
    for (Piece* shutter : shutters) {
        FieldData::enemySet2[shutter->xId][shutter->yId] = 0;
        FieldData::popEnemy(*shutter);
        dynamic_cast<ShutterPiece&>(*shutter).unlock(wait);
        wait += 0.03;
    }
    tween::delayedCall(*GameGlobal::puzzle, 0.7, [] { GameGlobal::footer->unlockShutter(); });
}

void UpdateGoldenShutterTask::act() {
    constexpr double DELAY = 0.5, BETWEEN = 0.05;
    const FieldData::Pieces shutters = FieldData::goldenShutterPieceSet;
    bool anyOpens = false;
    for (std::size_t i = 0; i < shutters.size(); ++i) {
        auto& shutter = dynamic_cast<GoldenShutterPiece&>(*shutters[i]);
        const bool staysClosed = shutter.countDown(_eraseDiamondNum);
        // Set after countDown(), so a shutter that stays closed writes the mode it has by then.
        FieldData::enemySet2[shutter.xId][shutter.yId] = staysClosed ? shutter.mode : 0;
        if (!staysClosed) {
            FieldData::popEnemy(shutter);
            // The index counts closed shutters too: if only the first and the fourth open, they
            // start at 0.5 and 0.65.
            shutter.unlock(DELAY + BETWEEN * static_cast<double>(i));
            anyOpens = true;
        }
    }
    // One sound serves all shutters that open in this run.
    if (anyOpens) {
        tween::delayedCall(*GameGlobal::puzzle, DELAY, [] { IGameSound::instance().playOneshot("game_shutter"); });
    }
}
