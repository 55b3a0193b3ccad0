#include "platform/flow/Commands.h"

#include "platform/motion/Tween.h"

void FunctionCommand::_implExecute() {
    if (_owner) _function(*this);
    executeComplete();  // does nothing when the function has interrupted its own command
}

void WaitCommand::_implExecute() {
    if (_seconds > 0) {
        _delayedCall = tween::delayedCall(*this, _seconds, [this] { executeComplete(); });
    } else {
        executeComplete();
    }
}

void WaitCommand::_implInterrupt(bool) {
    tween::cancelDelayedCall(_delayedCall);
}
