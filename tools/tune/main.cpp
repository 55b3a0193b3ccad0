#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <vector>

#include "app/Content.h"
#include "app/FirstLevels.h"
#include "data/Param.h"
#include "platform/data/Files.h"
#include "platform/data/Random.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "player/ChainFinder.h"
#include "player/Curve.h"
#include "player/Player.h"
#include "player/PlayerFolder.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "session/GameManager.h"

namespace {

constexpr int FREE_LEVEL = Param::LAST_TUTORIAL_LEVEL_ID + 1;  // the first without a lesson
constexpr int THINKING = 75;                                   // frames before each chain, where time counts
constexpr std::size_t CAREFUL = 5, FOR_PERSONS = 11;           // the longest chains that an ordinary player looks for
constexpr int ROUND = 100;

// Puts the stage there, with a goal that nobody reaches, so that a play lasts until its turns or seconds are used up.
bool loadEndless(int level, bool isExtra) {
    const Json file = Json::parse(Files::builtIn().read("stages.json").value_or("")).value_or(Json());
    Json stage = file["allStageData"][static_cast<std::size_t>(level)];
    if (stage.isNull()) return false;
    if (isExtra) {
        for (const auto& [key, value] : Json(stage["extraLevelVo"]).members()) stage.set(key, value);
    }
    stage.remove("extraLevelVo");
    stage.set("targetScore", 2'000'000'000);
    Json stages = Json::array();
    for (int slot = 0; slot <= FREE_LEVEL; ++slot) {
        stage.set("level", slot);
        stages.push(stage);
    }
    return LevelDao::load(Json::object({{"allStageData", stages}}).write());
}

// The score at the end, or -1 when the conditions of the stage were not met.
int play(int seed, bool isTimed) {
    Clock::instance().setSinceEpoch(1'417'392'000'000 + seed);
    Random::instance().seed(static_cast<unsigned>(seed));
    FirstLevels levels(FREE_LEVEL);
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

// usage: tune LEVEL normal|extra [TIMES]: prints the target at which an ordinary player wins as often as he should
int main(int count, char** arguments) {
    if (count < 3) return 2;
    const int level = std::atoi(arguments[1]), times = count > 3 ? std::atoi(arguments[3]) : 100;
    const bool isExtra = std::strcmp(arguments[2], "extra") == 0;
    const PlayerFolder folder;
    loadContent();
    if (!loadEndless(level, isExtra)) return 1;
    const auto stage = LevelDao::selectItem(FREE_LEVEL);
    ChainFinder::longest = stage->condition.find("[400,") == std::string::npos ? CAREFUL : FOR_PERSONS;
    const bool isTimed = stage->isTimed();
    std::vector<int> scores;
    for (int seed = 1; seed <= times; ++seed) {
        scores.push_back(play(seed, isTimed));
        freeReleased();
    }
    std::ranges::sort(scores, std::greater());
    const auto met = std::ranges::count_if(scores, [](int score) { return score >= 0; });
    const auto wanted = static_cast<std::size_t>(Curve::aimedWins(level, isExtra) * times / 100);
    const int target = std::max(scores[std::min(wanted, scores.size()) - 1] / ROUND * ROUND, ROUND);
    std::printf("%d %s %d %d\n", level, arguments[2], target, static_cast<int>(100 * met / times));
}
