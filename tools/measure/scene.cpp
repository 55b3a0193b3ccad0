#include <algorithm>
#include <chrono>
#include <vector>

#include "Figure.h"
#include "app/Content.h"
#include "app/FirstLevels.h"
#include "platform/data/Random.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"
#include "player/DrawnBoard.h"
#include "player/Finger.h"
#include "player/IdleGpu.h"
#include "player/Tool.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "session/GameManager.h"

// The heaviest moment of a play: every kind of cover on the board, and one chain that fires two great persons and a double
// bill beside a dynamite in its last turn.
namespace {

constexpr std::string_view BOARD =
    "1g1  2F12 3    W    0R12 1    2g2 \n"
    "2*   3#   0**  1g3  2    3##  0   \n"
    "3    0    1!1  2    1!1  0    1+3 \n"
    "0    0p   0d1  0    0p   0~   2   \n"
    "2H   1    M    3s   2    1=   3H  \n"
    "0    2?   1    C    3v   k    G5  \n"
    "3b1  B    2%3  0    1d2  2-2  3   \n";
constexpr int FRAMES = 480;

struct Frame {
    double milliseconds;
    int drawCalls;
};

void advanceUntil(bool (*test)()) {
    for (int patience = 60 * 60; !test() && patience > 0; --patience) RunLoop::instance().advanceFrame();
}

std::vector<Frame> playScene() {
    tool::beginOrdinaryDay();
    Random::instance().seed(1);
    LevelVo stage;
    stage.level = 10;
    stage.colorNum = 4;
    stage.turnNum = 10;
    stage.targetScore = stage.shutterScore = 1'000'000;
    drawBoard(BOARD, stage);
    GameStateData save;
    save.levelVo = std::make_shared<LevelVo>(stage);
    save.stageType = "normalStage";
    save.currentTurnNum = static_cast<int>(stage.turnNum);

    FirstLevels levels(0);
    PuzzleRetryInfo::gameStateData = std::make_shared<GameStateData>(save);
    levels.scenes().gotoGameScene({});
    RunLoop::instance().advanceFrames(200);
    finger::drag({{320, 480}});  // past the message of a resumed play
    advanceUntil([] { return GameManager::instance().isWaitingForTrail(); });
    RunLoop::instance().advanceFrames(60);

    std::vector<Point> chain;
    for (int column = 0; column < 5; ++column) chain.push_back(finger::placeOfCell(column, 3));
    finger::drag(chain);
    std::vector<Frame> frames;
    for (int i = 0; i < FRAMES; ++i) {
        const double time = millisecondsOf([] { RunLoop::instance().advanceFrame(); }, 1);
        frames.push_back({time, Stage::instance().statistics().drawCalls});
    }
    return frames;
}

// Of several runs the best time of each frame, since other programs only ever add to it.
std::vector<Frame> measureScene() {
    constexpr int RUNS = 5;
    const Window window({.isHidden = true});
    idleGpu::begin();
    loadContent();
    std::vector<Frame> best = playScene();
    for (int run = 1; run < RUNS; ++run) {
        freeReleased();
        const std::vector<Frame> frames = playScene();
        for (std::size_t i = 0; i < best.size(); ++i) {
            best[i].milliseconds = std::min(best[i].milliseconds, frames[i].milliseconds);
        }
    }
    return best;
}

const Figure TIME("a frame of the fullest play, 99 of 100", 1, "ms", [] {
    std::vector<Frame> frames = measureScene();
    std::ranges::sort(frames, {}, &Frame::milliseconds);
    return frames[frames.size() * 99 / 100].milliseconds;
});

const Figure CALLS("draw calls in its fullest frame", 30, "calls",
                   [] { return double(std::ranges::max(measureScene(), {}, &Frame::drawCalls).drawCalls); });

}  // namespace
