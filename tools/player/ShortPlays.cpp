/*
 * Plays one-turn stages by code, picked at random from a seed, and reports on them line by line.
 * The constructor puts the stages in place and hooks look() to every frame; playOnce() then drives
 * the game, while look() watches from inside the frames and does the reporting. The start time
 * stands for the play itself: look() compares it with _tried, _open and _kept, so that each line
 * is said once for a play.
 */
#include "ShortPlays.h"

#include <random>

#include "ChainFinder.h"
#include "DrawnBoard.h"
#include "Finger.h"
#include "PlayWindows.h"
#include "Player.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "app/Content.h"
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "session/GameManager.h"

namespace {

constexpr int CHAIN = 300;  // of three coins

// Levels behind the lessons, and what their plays bring.
enum { WON = Param::LAST_TUTORIAL_LEVEL_ID + 1, LOST, LEFT, END };
constexpr int scoreOf(unsigned level) {
    return level == LEFT ? 0 : CHAIN;
}

// The single turn brings 300 with a chain of three: enough for the target of WON, but half of the
// 600 that LOST and LEFT ask for. The list begins with as many empty entries as the number WON, so
// that each stage stands at the index of its level.
void loadStages() {
    loadContent();
    ChainFinder::longest = 3;
    LevelVo stage;
    stage.turnNum = 1;
    drawBoard("o o o o\n o o o o\n o o o o\n o o o o", stage);
    Json::Array stages(WON);
    for (unsigned level = WON; level < END; ++level) {
        stage.level = level;
        stage.targetScore = level == WON ? CHAIN : 2 * CHAIN;
        stages.push_back(stage.getObj());
    }
    LevelDao::load(Json::object({{"allStageData", stages}}).write());
}

PlaySetup choose(std::mt19937& chance) {
    const int level = WON + static_cast<int>(chance() % (END - WON));
    PlaySetup setup{.level = LevelAPI::getInstance().getLevel(level)};
    if (level == LEFT) setup.items = {ItemID::MONEY_DROP_COIN};  // or it would cost no life
    return setup;
}

void leave() {
    constexpr Point HARMLESS{320, 20}, SETTINGS{49, 37};
    const GameManager& game = GameManager::instance();
    for (int frame = 1; game.isRunning() && !game.isWaitingForTrail(); ++frame) {
        RunLoop::instance().advanceFrame();
        if (frame % 60 == 0) finger::drag({HARMLESS});  // past what is told
    }
    finger::drag({SETTINGS});
    playWindows::answer(true);
}

}  // namespace

// The comma makes loadStages() run before FirstLevels is built with WON. The generator lives
// inside the chooser, so the same seed gives the same sequence of levels.
ShortPlays::ShortPlays(int seed, Say say)
    : _say(std::move(say)),
      _levels((loadStages(), WON),
              [chance = std::mt19937(static_cast<unsigned>(seed))](const PlayEnd&) mutable { return choose(chance); }) {
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &ShortPlays::look);
}

void ShortPlays::countLives(const Say& say) {
    LifeAPI& lives = LifeAPI::getInstance();
    const int lost = CoreConfig::MAX_LIFE - lives.getLife();
    // Filled up again, so that the next call counts only what was lost since this one.
    lives.setLife(CoreConfig::MAX_LIFE);
    say("lost " + std::to_string(lost));
}

void ShortPlays::look() {
    const GameManager& game = GameManager::instance();
    const std::int64_t play = PuzzlePlayInfo::startTime;
    if (!game.isRunning() || play == 0) return;
    if (std::exchange(_tried, play) != play) {
        // Told before the new "try", because SuddenEnds charges lost lives to the last play that
        // was tried.
        countLives(_say);
        _say("try " + std::to_string(play) + " " + std::to_string(scoreOf(PuzzlePlayInfo::stageData->level)));
    }
    if (game.isWaitingForTrail() && std::exchange(_open, play) != play) _say("open " + std::to_string(play));
    if (PuzzleResultInfo::isOver() && std::exchange(_kept, play) != play) {
        // The disk has to be done before "kept" is said, or the process could end with a result
        // promised but not stored.
        Worker::forDisk().finish();  // a player learns of it seconds later
        _say("kept " + std::to_string(play));
    }
}

void ShortPlays::play() {
    while (true) playOnce();
}

void ShortPlays::playOnce() {
    // look() sets _tried at the first play that it sees, so later calls leave the levels to go on
    // by themselves.
    if (!_tried) _levels.start();
    while (!GameManager::instance().isRunning()) RunLoop::instance().advanceFrame();
    if (PuzzlePlayInfo::stageData->level == LEFT) leave();
    while (player::playTurn()) {}
}
