/*
 * Listens for touches on the stage root while it runs, and lets go on a lifted finger or an
 * interruption.
 */
#include "puzzle/rules/cycle/WaitTouchEndCommand.h"

#include "platform/drawing/Stage.h"

void WaitTouchEndCommand::_implExecute() {
    Stage::instance().root().addEventListener(TouchEvent::TOUCH, *this, &WaitTouchEndCommand::onTouch);
}

void WaitTouchEndCommand::_implInterrupt(bool) {
    Stage::instance().root().removeEventListener(TouchEvent::TOUCH, *this, &WaitTouchEndCommand::onTouch);
}

void WaitTouchEndCommand::onTouch(const TouchEvent& event) {
    if (isExecuting() && event.touch(Stage::instance().root(), TouchPhase::ENDED)) {
        // Takes the listener off before completing, so that no later touch gets here.
        _implInterrupt(false);
        executeComplete();
    }
}
