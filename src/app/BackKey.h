#pragma once

#include "platform/window/KeyEvent.h"
#include "ui/WindowManager.h"

// The back key closes the window in front; where there is none, it asks whether to end the game, and a running play waits
// for the answer.
class BackKey : public Owner {
public:
    explicit BackKey(WindowManager& windows);

private:
    void onKey(const KeyEvent& event);

    WindowManager& _windows;
};
