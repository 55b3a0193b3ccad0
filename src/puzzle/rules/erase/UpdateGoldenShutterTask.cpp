/*
 * Tells each golden shutter how many diamonds were erased and opens those that countDown() no
 * longer keeps closed. Their cells are freed at once, though the opening starts later.
 */
#include "puzzle/rules/erase/UpdateGoldenShutterTask.h"

#include "platform/motion/Tween.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/GoldenShutterPiece.h"

void UpdateGoldenShutterTask::act() {
    constexpr double DELAY = 0.5, BETWEEN = 0.05;
    // Copied, so that popping a shutter doesn't shift the indices of this loop.
    const FieldData::Pieces shutters = FieldData::goldenShutterPieceSet;
    bool anyOpens = false;
    for (std::size_t i = 0; i < shutters.size(); ++i) {
        auto& shutter = dynamic_cast<GoldenShutterPiece&>(*shutters[i]);
        const bool staysClosed = shutter.countDown(_eraseDiamondNum);
        FieldData::enemySet2[shutter.xId][shutter.yId] = staysClosed ? shutter.mode : 0;
        if (!staysClosed) {
            FieldData::popEnemy(shutter);
            // The stagger follows the place in the list, so a shutter that stays closed leaves a
            // gap of 0.05.
            shutter.unlock(DELAY + BETWEEN * static_cast<double>(i));
            anyOpens = true;
        }
    }
    if (anyOpens) {
        tween::delayedCall(*GameGlobal::puzzle, DELAY, [] { IGameSound::instance().playOneshot("game_shutter"); });
    }
}
