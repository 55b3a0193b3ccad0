#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <vector>

#include "app/Content.h"
#include "platform/flow/Owner.h"
#include "player/Player.h"
#include "player/PlayerFolder.h"
#include "puzzle/model/LevelDao.h"

namespace {

// How often an early, a middle and a late level has to be won. The player is strong, but follows no plan.
int leastWins(int level) {
    return level < 10 ? 90 : level < 30 ? 50 : 20;
}

}  // namespace

// usage: play_stage LEVEL [TIMES [FILE]]     prints how often the player by code wins it and his median score, and
// keeps his first win; fails when he wins too seldom
int main(int count, char** arguments) {
    if (count < 2) return 2;
    const int level = std::atoi(arguments[1]);
    const int times = count > 2 ? std::atoi(arguments[2]) : 1;
    const PlayerFolder folder;
    loadContent();
    const auto stage = LevelDao::selectItem(level);
    if (!stage) return 1;

    int wins = 0;
    std::vector<int> scores;
    for (unsigned seed = 1; seed <= static_cast<unsigned>(times); ++seed) {
        const Recording play = Player::play(level, seed);
        freeReleased();
        if (play.end.isWin && ++wins == 1 && count > 3) std::ofstream(arguments[3]) << play.write();
        scores.push_back(play.end.score);
    }
    std::ranges::sort(scores);
    const int rate = 100 * wins / times;
    const bool isFair = rate >= leastWins(level);
    std::printf("%3d  %3d%% won  median %6d  target %6u%s\n", level, rate, scores[scores.size() / 2], stage->targetScore,
                isFair ? "" : "  TOO HARD");
    return isFair ? 0 : 1;
}
