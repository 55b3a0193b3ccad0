/*
 * Runs plays in a row with a root view that holds just two scenes, the game and one under the
 * map's id that leads on to the next play. When a play ends, its PlayEnd goes to the next
 * function, and the PlaySetup that comes back starts the following one.
 */
#include "app/FirstLevels.h"

#include <algorithm>

#include "api/LevelAPI.h"
#include "app/NextPlayScene.h"
#include "data/LevelResultContext.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/rules/cycle/SetPuzzleRetryInfoTask.h"
#include "session/GameManager.h"
#include "session/GameScene.h"

namespace {

Owned<RootView> makeRoot(FirstLevels::Next next) {
    auto root = make<RootView>([next = std::move(next)](SceneManager& scenes) {
        scenes.add(make<GameScene>(scenes));
        scenes.add(make<NextPlayScene>(scenes, next));
    });
    root->initialize();
    root->show();
    root->sceneManager().scene(SceneId::GAME)->ready();
    return root;
}

}  // namespace

// Without a given function the root calls after() through this, so the object has to stay at its
// address.
FirstLevels::FirstLevels(int level, Next next)
    : _level(level), _root(makeRoot(next ? std::move(next) : [this](const PlayEnd& end) { return after(end); })),
      _backKey(*_root) {}

FirstLevels::~FirstLevels() {
    // This runs before the members are destroyed, so the scenes still exist while the game is
    // disposed.
    GameManager::instance().disposeGame();
}

PlaySetup FirstLevels::after(const PlayEnd& end) {
    const auto* played = dynamic_cast<const LevelResultContext*>(end.result.get());
    // With 50 levels a win at 48 leads to min(49, 49), and a win at 49 to min(50, 49), so the last
    // level repeats. A loss or an empty end leaves _level alone.
    if (played && played->isCleared()) _level = std::min(played->levelID + 1, LevelDao::getItemNum() - 1);
    return {.level = LevelAPI::getInstance().getLevel(_level)};
}

void FirstLevels::start() {
    std::make_shared<SetPuzzleRetryInfoTask>()->execute();
    if (PuzzleRetryInfo::enabled()) {
        // Taken over so that after() repeats the resumed level on a loss, not the one from the
        // constructor.
        _level = static_cast<int>(PuzzleRetryInfo::gameStateData->levelVo->level);
        scenes().gotoGameScene({});
    } else {
        startLevel();
    }
}

void FirstLevels::startLevel() {
    PuzzleRetryInfo::gameStateData = nullptr;
    scenes().gotoGameScene(after({}));
}
