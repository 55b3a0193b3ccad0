#pragma once

// Tells that a touch goes on with an interrupted play. This version is silent.
class IRetryMessageWindow {
public:
    virtual ~IRetryMessageWindow() = default;

    virtual void show() {}
    virtual void hide() {}
};
