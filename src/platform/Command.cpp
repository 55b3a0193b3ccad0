/*
 * Runs a command that holds itself from execute() until its end, then tells its listener and its
 * parent, in that order.
 */
#include "platform/Command.h"

#include <stdexcept>
#include <utility>

#include "platform/CommandList.h"

void Command::execute() {
    if (std::exchange(_executing, true)) throw std::logic_error("the command is still running");
    _self = shared_from_this();
    // The command may end inside _implExecute(), which clears _self; this reference keeps the
    // object until the call returns.
    const CommandPtr alive = _self;
    _implExecute();
}

void Command::executeComplete() {
    if (_executing) end(true, false);
}

void Command::interrupt(bool enforced) {
    if (!_executing) return;
    _executing = false;
    const CommandPtr alive = _self;
    _implInterrupt(enforced);
    end(false, enforced);
}

void Command::end(bool completed, bool enforced) {
    _executing = false;
    const CommandPtr alive = std::exchange(_self, nullptr);
    CommandList* const parent = std::exchange(_parent, nullptr);
    const CommandPtr parentAlive = parent ? parent->shared_from_this() : nullptr;
    if (const auto notify = onComplete; completed && notify) notify();
    if (parent) parent->onChildEnded(*this, completed, enforced);
}
