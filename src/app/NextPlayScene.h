/*
 * Takes the map's scene id, so that leaving a game by way of the map asks the given function for a
 * setup and starts the next play.
 */
#pragma once

#include <functional>

#include "ui/Argument.h"
#include "ui/BaseScene.h"
#include "ui/ISceneManager.h"

// Stands where the map would, and goes straight on to the next play.
class NextPlayScene : public BaseScene {
public:
    using Next = std::function<PlaySetup(const PlayEnd&)>;

    NextPlayScene(ISceneManager& manager, Next next)
        : BaseScene(SceneId::MAP), _manager(manager), _next(std::move(next)) {}

protected:
    CommandPtr _implShow(bool, const std::any& arguments) override {
        // The end is taken out when the command is made; arguments without a PlayEnd count as an
        // empty one.
        return CommandUtil::serial(false, *this, [this, end = argument<PlayEnd>(arguments).value_or(PlayEnd())] {
            _manager.gotoGameScene(_next(end));
        });
    }

private:
    ISceneManager& _manager;
    Next _next;
};
