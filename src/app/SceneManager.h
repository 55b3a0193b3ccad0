#pragma once

#include <functional>

#include "app/RootView.h"
#include "platform/window/KeyEvent.h"
#include "session/GameScene.h"
#include "ui/WindowManager.h"

// Switches between the scenes. Until there is a map, whoever made it says what is played next.
class SceneManager : public Owner, public ISceneManager {
public:
    using Next = std::function<PlayRequest(const std::string& gameStageType, const IContext* result)>;

    explicit SceneManager(Next next);
    ~SceneManager() override;  // ends the play

    RootView& rootView() { return _rootView; }
    GameScene& gameScene() { return _gameScene; }
    WindowManager& windowManager() override { return _windowManager; }

    void gotoGameScene(PlayRequest request);
    void gotoMapScene(std::string_view gameStageType, std::shared_ptr<IContext> result) override;

private:
    void onKey(const KeyEvent& event);

    Next _next;
    RootView _rootView;
    WindowManager _windowManager;
    GameScene _gameScene{*this};
};
