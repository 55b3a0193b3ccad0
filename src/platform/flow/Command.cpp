/*
 * Holds running commands in one shared list, which keeps them alive until they end. A command
 * leaves that list before its hooks and callbacks run, so these find it no longer executing; its
 * parent list hears of the end last.
 */
#include "platform/flow/Command.h"

#include <stdexcept>
#include <utility>

#include "platform/flow/CommandList.h"
#include "platform/flow/Lasting.h"

namespace {

// Keeps each of them alive.
std::vector<CommandPtr>& running() {
    static auto& commands = makeLasting<std::vector<CommandPtr>>();
    return commands;
}

}  // namespace

void Command::execute() {
    if (std::exchange(_executing, true)) throw std::logic_error("the command is still running");
    const CommandPtr alive = shared_from_this();
    _place = running().size();
    running().push_back(alive);
    _implExecute();
}

void Command::executeComplete() {
    if (!_executing) return;
    const CommandPtr alive = leaveRunning();
    end(true, false);
}

void Command::interrupt(bool enforced) {
    if (!_executing) return;
    const CommandPtr alive = leaveRunning();
    _implInterrupt(enforced);
    end(false, enforced);
}

CommandPtr Command::leaveRunning() {
    _executing = false;
    std::vector<CommandPtr>& commands = running();
    // The last command takes over the freed place, so nothing else moves: of three, ending place 0
    // brings the third there.
    commands.back()->_place = _place;
    std::swap(commands[_place], commands.back());
    CommandPtr self = std::move(commands.back());
    commands.pop_back();
    return self;
}

void Command::end(bool completed, bool enforced) {
    CommandList* const parent = std::exchange(_parent, nullptr);
    const CommandPtr parentAlive = parent ? parent->shared_from_this() : nullptr;
    // Called through a copy, since the callback may replace onComplete while it runs.
    if (const auto notify = onComplete; completed && notify) notify();
    if (parent) parent->onChildEnded(*this, completed, enforced);
}
