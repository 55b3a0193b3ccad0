#pragma once

#include <string_view>

#include "ui/BaseSprite.h"

// One of the scenes that take turns on the screen: "title", "map" and "game".
class BaseScene : public BaseSprite {
public:
    explicit BaseScene(std::string_view sceneId) : _sceneId(sceneId) {}

    std::string_view sceneId() const { return _sceneId; }

private:
    std::string_view _sceneId;
};
