#include "Fitting.h"

#include <algorithm>
#include <cstdlib>

namespace {

using Goal = StageOnTrial::Goal;

constexpr int CLOSE = 5;  // percent

struct Limits {
    int least, most, step;
};

// It doesn't get harder.
bool isOfFirstEvening(const StageOnTrial& trial) {
    return trial.land() == 0 && !trial.isExtra();
}

Limits limitsOf(const StageOnTrial& trial) {
    constexpr int FEWEST_TURNS = 10, FEWEST_SECONDS = 30, MOST = 95, MORE_TURNS = 8, MORE_SECONDS = 30;
    const bool isTimed = trial.stage()->isTimed();
    const int today = trial.goal().limit;
    Limits limits{std::min(today, isTimed ? FEWEST_SECONDS : FEWEST_TURNS),
                  std::min(today + (isTimed ? MORE_SECONDS : MORE_TURNS), MOST), isTimed ? 5 : 1};
    if (isOfFirstEvening(trial)) limits.least = today;
    return limits;
}

}  // namespace

Goal fittingGoal(StageOnTrial& trial, int times, unsigned firstSeed) {
    const Goal today = trial.goal();
    const int aim = trial.aimedWins();
    const Limits limits = limitsOf(trial);
    const OrdinaryPlays plays(trial, limits.most, times, firstSeed);
    // Wins of harder variants stay above their goal, which those of friends are reckoned from.
    const bool mayAskForMore = !isOfFirstEvening(trial) && !trial.isExtra();
    const auto distance = [&](Goal goal) { return std::abs(plays.wins(goal) - aim); };
    const auto fit = [&](int target) {
        Goal best{today.limit, target};
        for (int limit = limits.least; limit <= limits.most; limit += limits.step) {
            if (distance({limit, target}) < distance(best)) best.limit = limit;
        }
        if (distance(best) <= CLOSE) return best;
        // Where more money would fit, less money in less time does, too.
        if (!mayAskForMore && plays.wins(best) > aim && best.limit > limits.least) best.limit -= limits.step;
        const int most = mayAskForMore ? target * 11 / 10 : target;
        const int fitting = plays.highestTarget(best.limit, aim);
        if (fitting > 0) best.target = std::clamp(fitting, target * 9 / 10, most) / 100 * 100;
        return best;
    };
    const auto givesThreeStars = [&](Goal goal, unsigned tries) {
        trial.set(goal);
        return trial.givesThreeStars(tries);
    };
    const auto fitWithThreeStars = [&] {
        constexpr unsigned TRIES = 50;
        Goal goal = today;
        for (const int share : {100, 95, 90, 85, 80}) {
            goal = fit(today.target * share / 10'000 * 100);
            if (givesThreeStars(goal, TRIES)) return goal;
        }
        while (goal.limit < limits.most && !givesThreeStars(goal, TRIES)) goal.limit += limits.step;
        return goal;
    };
    if (distance(today) <= CLOSE) return today;
    const Goal goal = fitWithThreeStars();
    return distance(goal) < distance(today) || !givesThreeStars(today, StageOnTrial::MOST_TRIES) ? goal : today;
}
