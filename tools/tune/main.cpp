#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <vector>

#include "app/Content.h"
#include "app/FirstLevels.h"
#include "platform/data/Random.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "player/ChainFinder.h"
#include "player/Player.h"
#include "player/PlayerFolder.h"
#include "player/StageOnTrial.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "session/GameManager.h"

namespace {

constexpr unsigned ENDLESS =
    2'000'000'000;            // nobody reaches it, so a play lasts until its turns or seconds are used up
constexpr int THINKING = 75;  // frames before each chain, where time counts
constexpr std::size_t CAREFUL = 5, FOR_PERSONS = 11;           // the longest chains that an ordinary player looks for
constexpr int ROUND = 100;

// The score at the end, or -1 when the conditions of the stage were not met.
int play(int seed, bool isTimed) {
    Clock::instance().setSinceEpoch(1'417'392'000'000 + seed);
    Random::instance().seed(static_cast<unsigned>(seed));
    FirstLevels levels(StageOnTrial::LEVEL);
    levels.start();
    RunLoop::instance().advanceFrames(150);
    int score = 0;
    bool isMet = true;
    while (Player::playTurn()) {
        score = std::max(score, PuzzleScoreInfo::totalScore());
        isMet = !PuzzleClearConditionInfo::enabled() || PuzzleClearConditionInfo::getGameResult();
        if (isTimed) RunLoop::instance().advanceFrames(THINKING);
    }
    return isMet ? std::max(score, PuzzleScoreInfo::totalScore()) : -1;
}

}  // namespace

// usage: tune LEVEL KIND [TIMES]: prints the target at which an ordinary player wins as often as he should. The kinds are
// those of StageOnTrial.
int main(int count, char** arguments) {
    if (count < 3) return 2;
    const int level = std::atoi(arguments[1]), times = count > 3 ? std::atoi(arguments[3]) : 100;
    const PlayerFolder folder;
    loadContent();
    StageOnTrial trial(arguments[2], level);
    if (!trial.load(ENDLESS)) return 1;
    const auto stage = LevelDao::selectItem(StageOnTrial::LEVEL);
    ChainFinder::longest = stage->condition.find("[400,") == std::string::npos ? CAREFUL : FOR_PERSONS;
    const bool isTimed = stage->isTimed();
    std::vector<int> scores;
    for (int seed = 1; seed <= times; ++seed) {
        scores.push_back(play(seed, isTimed));
        freeReleased();
    }
    std::ranges::sort(scores, std::greater());
    const auto met = std::ranges::count_if(scores, [](int score) { return score >= 0; });
    const auto wanted = static_cast<std::size_t>(trial.aimedWins() * times / 100);
    const int target = std::max(scores[std::min(wanted, scores.size()) - 1] / ROUND * ROUND, ROUND);
    std::printf("%d %s %d %d %d\n", level, arguments[2], target, static_cast<int>(100 * met / times),
                scores[scores.size() / 2]);
}
