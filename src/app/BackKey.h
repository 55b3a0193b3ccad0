#pragma once

#include "app/RootView.h"
#include "platform/window/KeyEvent.h"

// The back key closes the window in front; where there is none, it asks whether to end the game.
class BackKey : public Owner {
public:
    explicit BackKey(RootView& root);

private:
    void onKey(const KeyEvent& event);

    RootView& _root;
};
