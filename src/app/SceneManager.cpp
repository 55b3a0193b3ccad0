#include "app/SceneManager.h"

#include "media/texts/SystemDialogs.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/TouchInput.h"
#include "session/GameManager.h"

SceneManager::SceneManager(Next next) : _next(std::move(next)) {
    Stage::instance().root().addChild(_rootView);
    TouchInput::instance().setRoot(_rootView);
    RunLoop::instance().addEventListener(KeyEvent::KEY_DOWN, *this, &SceneManager::onKey);
    _rootView.content().addChild(_gameScene);
    _gameScene.initialize();
    _gameScene.ready();
}

SceneManager::~SceneManager() {
    GameManager::instance().disposeGame();
}

// The system acts on no key by itself. The back key asks whether to end the game, and a play waits for the answer.
void SceneManager::onKey(const KeyEvent& event) {
    event.preventDefault();
    if (event.code() != KeyEvent::BACK) return;
    const bool pauses = GameManager::instance().isRunning() && !GameManager::instance().getPaused();
    if (pauses) GameManager::instance().pauseGame();
    const AlertDialog question{.title = StringBuilder::applicationCloseDialogTitle(),
                               .message = StringBuilder::applicationCloseDialogMessage(),
                               .cancelLabel = "いいえ",
                               .otherLabels = {"はい"}};
    AlertDialogs::instance().show(*this, question, [pauses](const AlertAnswer& answer) {
        if (answer.button == "1") {
            RunLoop::instance().exit();
        } else if (pauses) {
            GameManager::instance().resumeGame();
        }
    });
}

void SceneManager::gotoGameScene(PlayRequest request) {
    CommandUtil::serial(true, *this, {[this] { _rootView.setTouchable(false); },
                                      _gameScene.getShow(true, std::move(request)),
                                      [this] { _rootView.setTouchable(true); }});
}

void SceneManager::gotoMapScene(std::string_view gameStageType, std::shared_ptr<IContext> result) {
    CommandUtil::serial(true, *this, {_gameScene.getHide(), [this, type = std::string(gameStageType), result] {
                                          gotoGameScene(_next(type, result.get()));
                                      }});
}
