#include "app/Velmoran.h"

#include "app/Content.h"
#include "app/TitleScene.h"
#include "data/tables/DBInitializer.h"
#include "devkit/CommandUtil.h"
#include "map/MapScene.h"
#include "media/sound/SoundManager.h"
#include "media/texts/Loading.h"
#include "puzzle/rules/cycle/SetPuzzleRetryInfoTask.h"
#include "session/GameManager.h"
#include "session/GameScene.h"

Velmoran::Velmoran() {
    _rootView = make<RootView>([](SceneManager& scenes) {
        scenes.add(make<GameScene>(scenes));
        scenes.add(make<MapScene>(scenes));
        scenes.add(make<TitleScene>(scenes));
    });
}

Velmoran::~Velmoran() {
    GameManager::instance().disposeGame();
}

void Velmoran::start() {
    buildStartUp()->execute();
}

// Messages are counted while the list is built, so the bar knows from the first one on how many there are.
CommandPtr Velmoran::buildStartUp() {
    const auto message = [this](int id) { return _rootView->setLoadingMessage(StringBuilder::getLoadingInfoText(id)); };
    return CommandUtil::serial(
        false, *this,
        {[this] {
             loadContent();
             _rootView->initialize();
             _backKey = make<BackKey>(_rootView->windowManager());
         },
         _rootView->getShow(), message(0), message(1), message(5), message(10),
         [] { SoundManager::instance().playLoop("loop_map"); }, message(14), message(20), message(19),
         [this](FunctionCommand& self) {
             self.parent()->insert({_rootView->sceneManager().getReady(DBInitializer::isFirstPlay())});
         }, std::make_shared<SetPuzzleRetryInfoTask>(),
         message(22), 0.1, [this] {
             _rootView->hideTitleSceneLoadingInfo();
             _rootView->enableTitleScenePlayButton();
             _initialized = true;
         }});
}
