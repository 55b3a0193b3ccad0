#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <vector>

#include "app/Content.h"
#include "app/FirstLevels.h"
#include "data/Param.h"
#include "platform/data/Files.h"
#include "platform/data/Random.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "player/ChainFinder.h"
#include "player/Finger.h"
#include "player/PlayerFolder.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "session/GameManager.h"

namespace {

constexpr int THINKING = 120;  // frames before each chain
constexpr unsigned SHORTEST = 3, LONGEST = 7;

constexpr int FREE_LEVEL = Param::LAST_TUTORIAL_LEVEL_ID + 1;  // the first without a lesson

// Puts the stage there, with a goal that nobody reaches, so that a play lasts until its turns or seconds are used up.
bool loadEndless(int level) {
    const Json file = Json::parse(Files::builtIn().read("stages.json").value_or("")).value_or(Json());
    Json stage = file["allStageData"][static_cast<std::size_t>(level)];
    if (stage.isNull()) return false;
    stage.set("targetScore", 2'000'000'000);
    stage.remove("cod");
    Json stages = Json::array();
    for (int slot = 0; slot <= FREE_LEVEL; ++slot) {
        stage.set("level", slot);
        stages.push(stage);
    }
    return LevelDao::load(Json::object({{"allStageData", stages}}).write());
}

// Sees what a person sees at a glance: some chain of an ordinary length.
bool playTurn() {
    RunLoop& loop = RunLoop::instance();
    for (int waited = 0; !GameManager::instance().isWaitingForTrail(); ++waited) {
        if (waited == 3600 || !GameManager::instance().isRunning()) return false;
        loop.advanceFrame();
    }
    loop.advanceFrames(THINKING);
    if (!GameManager::instance().isWaitingForTrail()) return true;
    const ChainFinder::Chain chain = ChainFinder::best();
    if (chain.size() < SHORTEST) return false;
    const auto wanted = static_cast<std::size_t>(Random::instance().between(SHORTEST, LONGEST + 1));
    std::vector<Point> places;
    for (const Piece* piece : chain) {
        if (places.size() < wanted) places.push_back(Finger::placeOfCell(piece->xId, piece->yId));
    }
    Finger::drag(places);
    return true;
}

int play(int seed) {
    Clock::instance().setSinceEpoch(1'417'392'000'000 + seed);
    Random::instance().seed(static_cast<unsigned>(seed));
    FirstLevels levels(FREE_LEVEL);
    levels.start();
    RunLoop::instance().advanceFrames(150);
    Finger::drag({{320, 480}});  // past the goal of the stage
    int score = 0;
    while (playTurn()) score = PuzzleScoreInfo::totalScore();
    return std::max(score, PuzzleScoreInfo::totalScore());
}

}  // namespace

// usage: earnings LEVEL [TIMES]: what an ordinary player earns in all the turns or seconds of a stage, as the figures from
// which its target is set: a tenth of the plays earn less than the first, half than the second, nine tenths than the last
int main(int count, char** arguments) {
    if (count < 2) return 2;
    const PlayerFolder folder;
    loadContent();
    const int level = std::atoi(arguments[1]);
    if (!loadEndless(level)) return 1;
    const auto stage = LevelDao::selectItem(FREE_LEVEL);
    std::vector<int> scores;
    for (int seed = 0; seed < (count > 2 ? std::atoi(arguments[2]) : 20); ++seed) {
        scores.push_back(play(seed));
        freeReleased();
    }
    std::ranges::sort(scores);
    const auto share = [&scores](double part) { return scores[static_cast<std::size_t>(part * static_cast<double>(scores.size()))]; };
    std::printf("%3d %7d %7d %7d  %s %u\n", level, share(0.1), share(0.5), share(0.9), stage->gameClearType.c_str(),
                stage->isTimed() ? stage->totalSecond : stage->turnNum);
}
