#include "puzzle/rules/erase/EnergyRecovery.h"

#include <numeric>

#include "platform/motion/Tween.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/board/PuzzleView.h"

namespace {

int sumOf(const std::vector<int>& energySet) {
    return std::accumulate(energySet.begin(), energySet.end(), 0);
}

template <class Limit>
void recover(Limit& limit, bool isAlmostOver, const std::vector<energyRecovery::Flight>& flights) {
    constexpr double FLIGHT = 0.45;
    int sum = 0;
    for (const auto& flight : flights) sum += sumOf(flight.energySet);
    limit.recover({sum}, true);
    limit.flights += static_cast<int>(flights.size());
    for (const auto& flight : flights) {
        const auto arrive = [&limit, energySet = flight.energySet] {
            limit.recover(energySet);
            if (--limit.flights == 0) limit.settle();
            GameGlobal::footer->recoverMotion(sumOf(energySet));
        };
        // With so little left, the player shall see at once that it goes on.
        if (isAlmostOver) {
            arrive();
        } else {
            tween::delayedCall(*GameGlobal::puzzle, FLIGHT + flight.eraseWait, arrive);
        }
    }
}

}  // namespace

void energyRecovery::apply(const std::vector<Flight>& flights) {
    if (PuzzlePlayInfo::stageData->isTimed()) {
        recover(GameGlobal::timer, GameGlobal::timer.lifeCount() <= 2 * 60, flights);
    } else {
        recover(GameGlobal::turnLogic, GameGlobal::turnLogic.currentTurnNum <= 2, flights);
    }
}
