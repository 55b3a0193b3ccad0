#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "data/IContext.h"
#include "data/PlaySetup.h"
#include "platform/flow/Command.h"

class WindowManager;

namespace SceneId {
constexpr std::string_view TITLE = "title", MAP = "map", GAME = "game";
}

// What the map hears when it comes back after a play.
struct PlayEnd {
    std::string gameStageType;  // empty without a play
    std::shared_ptr<IContext> result = nullptr;
};

// Who switches between the scenes. The scene that is left and the one that is entered get the same arguments: a
// PlaySetup on the way to a play, a PlayEnd on the way to the map.
class ISceneManager : public Owner {
public:
    virtual WindowManager& windowManager() = 0;

    // `newSceneId` changes when a switch is built, not when it runs.
    virtual std::string_view newSceneId() const = 0;
    virtual std::string_view oldSceneId() const = 0;

    // Serial: the old scene has gone before the new one comes. A switch to the current scene does nothing.
    virtual CommandPtr getGotoTitleScene(bool serial = true, bool useTransition = true) = 0;
    virtual CommandPtr getGotoMapScene(PlayEnd end = {}, bool serial = true, bool useTransition = true) = 0;
    virtual CommandPtr getGotoGameScene(PlaySetup setup, bool serial = true, bool useTransition = true) = 0;

    void gotoMapScene(PlayEnd end = {}, bool serial = true) { getGotoMapScene(std::move(end), serial)->execute(); }
    virtual void gotoGameScene(PlaySetup setup) = 0;  // no touch gets through meanwhile

    // On the map, as if the button of the area had been tapped.
    virtual void gotoSpecifiedArea(int areaId, std::optional<bool> isExtraStageMode = {}) = 0;
};
