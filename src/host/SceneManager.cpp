#include "host/SceneManager.h"

#include "platform/Stage.h"
#include "platform/TouchInput.h"
#include "session/GameManager.h"

SceneManager::SceneManager(Next next) : _next(std::move(next)) {
    Stage::instance().root().addChild(_rootView);
    TouchInput::instance().setRoot(_rootView);
    _rootView.content().addChild(_gameScene);
    _gameScene.initialize();
    _gameScene.ready();
}

SceneManager::~SceneManager() {
    GameManager::instance().disposeGame();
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
