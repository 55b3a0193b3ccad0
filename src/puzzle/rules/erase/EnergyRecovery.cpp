/*
 * Picks the limit that the stage runs on, its timer or its turns, and gives it the energy in two
 * steps: first the call with true, then the visible arrival, delayed unless the limit is almost
 * used up.
 */
#include "puzzle/rules/erase/EnergyRecovery.h"

#include <numeric>

#include "platform/motion/Tween.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/board/PuzzleView.h"

namespace {

template <class Limit>
void recover(Limit& limit, bool isAlmostOver, const std::vector<int>& energySet, double eraseWait) {
    constexpr double FLIGHT = 0.45;
    // The values are copied because the delayed call may run after the caller's list is gone; the
    // limit is a global and is held by reference.
    const auto arrive = [&limit, energySet] {
        limit.recover(energySet);
        GameGlobal::footer->recoverMotion(std::accumulate(energySet.begin(), energySet.end(), 0));
    };
    limit.recover(energySet, true);
    // With so little left, the player shall see at once that it goes on.
    if (isAlmostOver) {
        arrive();
    } else {
        // An eraseWait of 0.2 makes it 0.45 + 0.2 = 0.65 seconds.
        tween::delayedCall(*GameGlobal::puzzle, FLIGHT + eraseWait, arrive);
    }
}

}  // namespace

void energyRecovery::apply(const std::vector<int>& energySet, double eraseWait) {
    if (PuzzlePlayInfo::stageData->isTimed()) {
        recover(GameGlobal::timer, GameGlobal::timer.lifeCount() <= 2 * 60, energySet, eraseWait);
    } else {
        recover(GameGlobal::turnLogic, GameGlobal::turnLogic.currentTurnNum <= 2, energySet, eraseWait);
    }
}
