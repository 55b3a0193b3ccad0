#pragma once

#include <any>
#include <map>

#include "ui/BaseScene.h"
#include "ui/IMapScene.h"
#include "ui/ISceneManager.h"

// Owns the scenes and switches between them.
class SceneManager : public ISceneManager {
public:
    SceneManager(Sprite& container, WindowManager& windowManager)
        : _container(container), _windowManager(windowManager) {}

    void add(Owned<BaseScene> scene);  // above those that are there
    BaseScene* scene(std::string_view id) const;
    BaseScene* getCurrentScene() const { return scene(_newSceneId); }
    WindowManager& windowManager() override { return _windowManager; }
    std::string_view newSceneId() const override { return _newSceneId; }
    std::string_view oldSceneId() const override { return _oldSceneId; }

    // All scenes, but on the very first play not the map: that one gets ready when it is first shown.
    CommandPtr getReady(bool isFirstPlay);

    CommandPtr getGotoTitleScene(bool serial = true, bool useTransition = true) override;
    CommandPtr getGotoMapScene(PlayEnd end = {}, bool serial = true, bool useTransition = true) override;
    CommandPtr getGotoGameScene(PlaySetup setup, bool serial = true, bool useTransition = true) override;
    void gotoGameScene(PlaySetup setup) override;
    void updateCurrentMap();
    void gotoSpecifiedArea(int areaId, std::optional<bool> isExtraStageMode = {}) override;

private:
    IMapScene* map() const { return dynamic_cast<IMapScene*>(scene(SceneId::MAP)); }
    CommandPtr getGoto(std::string_view id, const std::any& arguments, bool serial, bool useTransition);

    Sprite& _container;
    WindowManager& _windowManager;
    std::map<std::string_view, Owned<BaseScene>> _scenes;
    std::string_view _newSceneId, _oldSceneId;
};
