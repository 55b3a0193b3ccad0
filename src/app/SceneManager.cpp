/*
 * Keeps the scenes by id and builds the commands that hide one and show the next. The getGoto
 * methods all end in getGoto, which notes the new scene id at once, while the hiding and showing
 * wait until the returned command runs. gotoGameScene alone runs its command itself, after
 * checking that the setup has a stage.
 */
#include "app/SceneManager.h"

#include "devkit/CommandUtil.h"
#include "media/texts/SystemDialogs.h"
#include "session/PlayStart.h"
#include "ui/UndisturbedList.h"
#include "ui/WindowManager.h"

void SceneManager::add(Owned<BaseScene> scene) {
    scene->initialize();
    _container.addChild(*scene);
    // Read before the move empties the pointer. The map stores only the view, so the id's
    // characters must outlive the entry.
    const std::string_view id = scene->sceneId();
    _scenes[id] = std::move(scene);
}

BaseScene* SceneManager::scene(std::string_view id) const {
    const auto found = _scenes.find(id);
    return found == _scenes.end() ? nullptr : found->second.get();
}

CommandPtr SceneManager::getReady(bool isFirstPlay) {
    const auto all = CommandUtil::parallel(false, *this, {});
    for (const auto& [id, scene] : _scenes) {
        if (!isFirstPlay || id != SceneId::MAP) all->add({scene->getReady()});
    }
    return all;
}

CommandPtr SceneManager::getGoto(std::string_view id, const std::any& arguments, bool serial, bool useTransition) {
    BaseScene* const next = scene(id);
    // An unknown scene or the one already current gives an empty command, which callers can run
    // like any other.
    if (!next || id == _newSceneId) return std::make_shared<Command>();
    _windowManager.setMapFree(id == SceneId::TITLE);  // the map itself tells when its player has it
    // Has to be read before the exchange below, as getCurrentScene() goes by _newSceneId.
    BaseScene* const old = getCurrentScene();
    // Going from title to map makes the map current here, before anything is hidden. A command
    // that is built but not run would leave the ids ahead of the screen.
    _oldSceneId = std::exchange(_newSceneId, next->sceneId());
    CommandItems steps;
    if (old) steps.emplace_back(old->getHide(useTransition, arguments));
    steps.emplace_back(next->getShow(useTransition, arguments));
    // In series the old scene is hidden before the next one shows; in parallel both move together.
    if (serial) return CommandUtil::serial(false, *this, steps);
    return CommandUtil::parallel(false, *this, steps);
}

CommandPtr SceneManager::getGotoTitleScene(bool serial, bool useTransition) {
    return getGoto(SceneId::TITLE, {}, serial, useTransition);
}

CommandPtr SceneManager::getGotoMapScene(PlayEnd end, bool serial, bool useTransition) {
    return getGoto(SceneId::MAP, std::move(end), serial, useTransition);
}

CommandPtr SceneManager::getGotoGameScene(PlaySetup setup, bool serial, bool useTransition) {
    return getGoto(SceneId::GAME, std::move(setup), serial, useTransition);
}

void SceneManager::gotoGameScene(PlaySetup setup) {
    IRootView& root = IRootView::instance();
    if (!playStart::hasStage(setup)) {  // the player stays where he was, with all that a start window has put away
        if (_newSceneId == SceneId::TITLE) gotoMapScene({}, false);  // whose button has been used
        root.showHeader();
        root.showBannerArea();
        root.showFooter();
        _windowManager.showErrorDialog(StringBuilder::errorApplicationFailedTitle());
        return;
    }
    std::make_shared<UndisturbedList>(*this, CommandItems{getGotoGameScene(std::move(setup))})->execute();
}

void SceneManager::updateCurrentMap() {
    if (map()) map()->updateCurrentMap();
}

void SceneManager::gotoSpecifiedArea(int areaId, std::optional<bool> isExtraStageMode) {
    // The map is found by its id, so it is told even while another scene is shown. Where no
    // IMapScene has that id, nothing happens.
    if (map()) map()->notifyAreaButtonTap(areaId, isExtraStageMode);
}
