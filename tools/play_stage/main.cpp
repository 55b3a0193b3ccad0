#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <vector>

#include "host/Content.h"
#include "host/FirstLevels.h"
#include "platform/Clock.h"
#include "platform/Files.h"
#include "platform/Random.h"
#include "platform/RunLoop.h"
#include "player/Finger.h"
#include "player/Player.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"

namespace {

struct Outcome {
    bool isWin;
    int score;
};

Outcome play(int level, int seed) {
    Clock::instance().setSinceEpoch(1'417'392'000'000 + seed);
    Random::instance().seed(static_cast<unsigned>(seed));
    Outcome outcome{};
    {
        FirstLevels levels(level);
        levels.start();
        RunLoop::instance().advanceFrames(150);
        Finger::drag({{320, 480}});  // past the goal of the stage
        while (Player::playTurn()) {}
        outcome = {PuzzleResultInfo::isWin, PuzzleScoreInfo::totalScore()};
    }
    freeReleased();
    return outcome;
}

}  // namespace

// usage: play_stage LEVEL [TIMES]      prints how often the player by code wins it, and his median score
int main(int count, char** arguments) {
    if (count < 2) return 2;
    const int level = std::atoi(arguments[1]);
    const int times = count > 2 ? std::atoi(arguments[2]) : 1;
    std::string folder = (std::filesystem::temp_directory_path() / "stage-XXXXXX").string();
    if (!mkdtemp(folder.data())) return 1;
    Files::player().setFolder(folder);
    loadContent();
    const auto stage = LevelDao::selectItem(level);
    if (!stage) return 1;

    int wins = 0;
    std::vector<int> scores;
    for (int seed = 0; seed < times; ++seed) {
        const Outcome outcome = play(level, seed);
        wins += outcome.isWin;
        scores.push_back(outcome.score);
    }
    std::ranges::sort(scores);
    std::printf("%3d  %3d%% won  median %6d  target %6u\n", level, 100 * wins / times, scores[scores.size() / 2], stage->targetScore);
    std::filesystem::remove_all(folder);
}
