#pragma once

#include <string_view>

// The panel that tells the goal of a stage before it starts, as the rules use it. This version is silent.
class IGameMessageWindow {
public:
    virtual ~IGameMessageWindow() = default;

    virtual void readyGame() {}
    virtual void show() {}
    virtual void hide() {}
    virtual void showMessage(std::string_view /*message*/) {}
};
