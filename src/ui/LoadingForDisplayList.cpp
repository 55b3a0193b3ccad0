/*
 * Lays one half-transparent quad over the stage, above the game in the native layer. `show`
 * creates the cover or reuses the present one, and `hide` destroys it.
 */
#include "ui/LoadingForDisplayList.h"

#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"

LoadingForDisplayList::LoadingForDisplayList() {
    addChild(_black);
    _black.setAlpha(0.5);
    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, &LoadingForDisplayList::fit);
    fit();
}

void LoadingForDisplayList::fit() {
    // The quad measures 1 by 1, so its scale is its size.
    _black.setScaleX(Stage::WIDTH);
    _black.setScaleY(Stage::instance().height());
}

void LoadingForDisplayList::show() {
    if (!_shown) _shown = make<LoadingForDisplayList>();
    Stage::instance().nativeLayer().addChild(*_shown);
    TouchInput::instance().cancelCovered();
}

void LoadingForDisplayList::hide() {
    _shown.reset();
    TouchInput::instance().noteChange();
}
