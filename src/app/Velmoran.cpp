#include "app/Velmoran.h"

#include <SQLiteCpp/Exception.h>

#include <cstdio>

#include "api/LifeTimer.h"
#include "app/TitleScene.h"
#include "data/AppConfig.h"
#include "data/DeviceInfo.h"
#include "data/tables/OffLineQueue.h"
#include "map/MapScene.h"
#include "net/DailyRoutineManager.h"
#include "net/QarvelConnecter.h"
#include "net/ServerDialogs.h"
#include "platform/data/Files.h"
#include "platform/data/Xml.h"
#include "platform/drawing/Graphics.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/SocialPlatform.h"
#include "platform/sound/SoundPlayer.h"
#include "session/GameManager.h"
#include "session/GameScene.h"
#include "social/TwitterApiUtil.h"
#include "ui/NativeAlertDialog.h"

namespace {

// Which build this is.
void readDescriptor() {
    const auto descriptor = Xml::parse(Files::builtIn().read("application.xml").value_or(""));
    const Xml* version = descriptor ? descriptor->child("versionNumber") : nullptr;
    if (version) AppConfig::VERSION = version->text;
}

void addScenes(SceneManager& scenes) {
    scenes.add(make<GameScene>(scenes));
    scenes.add(make<MapScene>(scenes));
    scenes.add(make<TitleScene>(scenes));
}

}  // namespace

Velmoran::Velmoran()
    : _rootView(make<RootView>(addScenes)), _backKey(make<BackKey>(*_rootView)), _startUp(make<StartUp>(*_rootView)) {
    RunLoop& loop = RunLoop::instance();
    loop.addEventListener(RunLoop::ACTIVATE, *this, &Velmoran::activated);
    loop.addEventListener(RunLoop::DEACTIVATE, *this, &Velmoran::deactivated);
    loop.addEventListener(RunLoop::INVOKE, *this, &Velmoran::invoked);
    Graphics::instance().onCreated = [this] { graphicsLost(); };
}

void Velmoran::start() {
    readDescriptor();
    _startUp->run([] { _initialized = true; });
}

// Where nothing can be kept any more, such as on a full disk, the player is told before the game ends.
void Velmoran::run() {
    while (!RunLoop::instance().isExiting()) {
        try {
            RunLoop::instance().run();
        } catch (const SQLite::Exception& error) {
            std::fprintf(stderr, "The database fails: %s\n", error.what());
            serverDialogs::showDatabaseError();
        }
    }
}

Velmoran::~Velmoran() {
    _initialized = false;
    Graphics::instance().onCreated = {};
    GameManager::instance().disposeGame();
    OffLineQueue::tidy();  // or the next start would send it again
}

// A push may have opened the game, or brought it back; the platform knows its own.
void Velmoran::invoked(const Event& event) {
    const QarvelConnecter& bridge = QarvelConnecter::initialize();
    if (!bridge.loginCompleted || !bridge.splashCompleted) return;
    SocialPlatform::instance().openPush(std::any_cast<const std::vector<std::string>&>(event.data));
}

void Velmoran::activated() {
    if (DeviceInfo::isAndroid()) SoundPlayer::instance().setMasterVolume(1);
    LifeTimer::getInstance().correctStartTime();  // the clock may have been set right meanwhile
    DailyRoutineManager::instance().getServerTime();
}

void Velmoran::deactivated() {
    if (DeviceInfo::isAndroid()) SoundPlayer::instance().setMasterVolume(0);
}

// The pictures are there again; but a phone that took the GPU away may have thrown out more. While the player links his
// account in the browser that is to be expected.
void Velmoran::graphicsLost() {
    SceneManager* const scenes = _rootView->isInitialized() ? &_rootView->sceneManager() : nullptr;
    const bool isInPlay = !scenes || scenes->newSceneId() == SceneId::GAME || scenes->newSceneId().empty();
    const auto linking = TwitterApiUtil::instance().state();
    if (DeviceInfo::isDeskTop() || linking == TwitterApiUtil::STATE_SET_AUTH) {
        if (!isInPlay) tween::delayedCall(*scenes, 0.1, [scenes] { scenes->updateCurrentMap(); });
        if (!isInPlay || DeviceInfo::isDeskTop()) return;
    } else if (!isInPlay && linking != TwitterApiUtil::STATE_NONE) {
        return;
    }
    NativeAlertDialog::showApplicationErrorDialog();
}
