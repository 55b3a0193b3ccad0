#pragma once

#include <functional>

#include "app/SceneManager.h"
#include "platform/drawing/TiledImage.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"

// The root of all that is seen: the layout of 640 × 960 units, as large as the stage allows, over a pattern that fills the
// rest. Scenes lie lowest, then the windows under the map's footer, the others, and effects on top.
class RootView : public BaseSprite, public IRootView {
public:
    using AddScenes = std::function<void(SceneManager&)>;

    explicit RootView(AddScenes addScenes);
    ~RootView() override { dispose(); }

    SceneManager& sceneManager() { return *_sceneManager; }
    WindowManager& windowManager() { return *_windowManager; }

    CommandPtr getTouchableCommand(bool enabled) override;
    void setPattern(TexturePtr pattern) override;

protected:
    void _implInitialize(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    void fit();

    AddScenes _addScenes;
    TexturePtr _pattern;  // null for the usual one
    Owned<TiledImage> _background;
    Sprite _content;
    Sprite _scenes, _menuLayer, _modalLayer, _effectLayer, _addedEffectLayer;
    Owned<WindowManager> _windowManager;
    Owned<SceneManager> _sceneManager;
};
