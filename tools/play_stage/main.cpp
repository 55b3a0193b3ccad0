#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>

#include "app/Content.h"
#include "data/Param.h"
#include "platform/flow/Owner.h"
#include "player/ChainFinder.h"
#include "player/Player.h"
#include "player/PlayerFolder.h"
#include "player/StageOnTrial.h"
#include "puzzle/model/LevelDao.h"

namespace {

constexpr int MOST_TRIES = 500;
constexpr std::size_t CAREFUL = 5, FOR_PERSONS = 11, ANY = 49;  // the longest chain that is looked for
constexpr int TOLERANCE = 10;                                   // percent off the curve

// Plays as well as it can until it has won with three stars, and keeps its first win.
bool seeThreeStars(int level, bool isExtra, unsigned target, const char* file) {
    bool isKept = false;
    for (unsigned seed = 1; seed <= MOST_TRIES; ++seed) {
        const Recording play = Player::play(level, seed, isExtra);
        freeReleased();
        if (!play.end.isWin) continue;
        if (!std::exchange(isKept, true) && file) std::ofstream(file) << play.write();
        if (static_cast<unsigned>(play.end.score) >= 2 * target) return true;
    }
    return false;
}

}  // namespace

// usage: play_stage LEVEL [KIND [TIMES [FILE]]]: prints how often an ordinary player wins the stage and how often he should. A
// strong one then shows that it has three stars to give; his first win is kept in the file. The kinds are those of StageOnTrial.
int main(int count, char** arguments) {
    if (count < 2) return 2;
    const int number = std::atoi(arguments[1]), times = count > 3 ? std::atoi(arguments[3]) : 20;
    const std::string kind = count > 2 ? arguments[2] : "normal";
    const bool isExtra = kind == "extra", isOfMap = isExtra || kind == "normal";
    const PlayerFolder folder;
    loadContent();
    StageOnTrial trial(kind, number);
    if (!trial.exists()) return 1;
    if (!isOfMap) trial.load();
    const int level = isOfMap ? number : StageOnTrial::LEVEL;
    Param::extraStageMode = isExtra;
    const auto stage = LevelDao::selectItem(level);

    ChainFinder::longest = stage->condition.find("[400,") == std::string::npos ? CAREFUL : FOR_PERSONS;
    int wins = 0;
    for (int seed = 1; seed <= times; ++seed) {
        wins += Player::play(level, static_cast<unsigned>(seed), isExtra).end.isWin;
        freeReleased();
    }
    const int rate = 100 * wins / std::max(times, 1), aim = trial.aimedWins();
    ChainFinder::longest = ANY;
    const bool hasStars = seeThreeStars(level, isExtra, stage->targetScore, count > 4 ? arguments[4] : nullptr);
    const bool isOff = times > 0 && level > Param::LAST_TUTORIAL_LEVEL_ID && std::abs(rate - aim) > TOLERANCE;
    std::printf("%3d %s  won %3d %%  aim %3d %%  target %6u%s%s\n", number, kind.c_str(), rate, aim, stage->targetScore,
                isOff ? "  OFF THE CURVE" : "", hasStars ? "" : "  NO THREE STARS");
    return hasStars ? 0 : 1;
}
