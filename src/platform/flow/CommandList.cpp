/*
 * Runs commands one after another or side by side. Each list starts its children through start,
 * which makes it their parent, and learns of their end in onChildEnded, which moves the list on or
 * ends it. Children may end within start itself, so both kinds of list guard against being entered
 * again.
 */
#include "platform/flow/CommandList.h"

#include <utility>

void CommandList::add(const CommandItems& items) {
    for (CommandPtr& command : convert(items)) _commands.push_back(std::move(command));
}

std::vector<CommandPtr> CommandList::convert(const CommandItems& items) const {
    std::vector<CommandPtr> commands;
    for (const CommandItem& item : items) {
        if (CommandPtr command = item.toCommand(_owner, isSerial())) commands.push_back(std::move(command));
    }
    return commands;
}

void CommandList::start(Command& child) {
    // A child that already runs keeps its parent, as execute is about to throw.
    if (!child.isExecuting()) child._parent = this;
    child.execute();
}

void SerialList::add(const CommandItems& items) {
    const std::size_t before = _commands.size();
    CommandList::add(items);
    if (!isExecuting()) return;
    // The run works on its own copy of the list, so additions have to go into both.
    _left.insert(_left.end(), _commands.begin() + static_cast<std::ptrdiff_t>(before), _commands.end());
}

void SerialList::insert(const CommandItems& items) {
    const std::vector<CommandPtr> commands = convert(items);
    if (isExecuting()) {
        _left.insert(_left.begin(), commands.begin(), commands.end());
    } else {
        _commands.insert(_commands.begin(), commands.begin(), commands.end());
    }
}

void SerialList::_implExecute() {
    _left.assign(_commands.begin(), _commands.end());
    _current = nullptr;
    advance();
}

void SerialList::advance() {
    // A child that ends within start comes back here through onChildEnded; it returns at once, and
    // the loop below takes the next one.
    if (std::exchange(_advancing, true)) return;
    while (isExecuting() && !_current && !_left.empty()) {
        const CommandPtr next = _current = _left.front();
        _left.pop_front();
        start(*next);
    }
    _advancing = false;
    if (isExecuting() && !_current) executeComplete();
}

void SerialList::_implInterrupt(bool enforced) {
    _left.clear();
    // An ended list ignores what its child reports, so this does not advance.
    if (const CommandPtr running = std::exchange(_current, nullptr)) running->interrupt(enforced);
}

void SerialList::onChildEnded(Command& child, bool, bool enforced) {
    if (!isExecuting() || _current.get() != &child) return;
    _current = nullptr;
    if (enforced) {
        // Interrupting this list reports an enforced end to its own parent, and so on outward.
        interrupt(true);
    } else {
        advance();
    }
}

void ParallelList::add(const CommandItems& items) {
    const std::size_t before = _commands.size();
    CommandList::add(items);
    if (isExecuting()) startAll({_commands.begin() + static_cast<std::ptrdiff_t>(before), _commands.end()});
}

void ParallelList::insert(const CommandItems& items) {
    if (isExecuting()) {
        startAll(convert(items));
    } else {
        add(items);
    }
}

void ParallelList::_implExecute() {
    _running.clear();
    startAll(_commands);
}

void ParallelList::startAll(const std::vector<CommandPtr>& commands) {
    // Only the outermost call may complete the list: when the first of two commands ends at once,
    // _running is empty though the second has yet to start.
    const bool isOutermost = !std::exchange(_starting, true);
    // Iterates over a copy, because a child may add to _commands as it starts.
    for (const CommandPtr& command : std::vector(commands)) {
        if (!isExecuting()) break;
        // Entered before the start, since a child that ends at once is looked up here.
        _running.push_back(command);
        start(*command);
    }
    if (!isOutermost) return;
    _starting = false;
    if (isExecuting() && _running.empty()) executeComplete();
}

void ParallelList::_implInterrupt(bool enforced) {
    // Emptied first, so that children reporting back do not change the vector in this loop.
    for (const CommandPtr& running : std::exchange(_running, {})) running->interrupt(enforced);
}

void ParallelList::onChildEnded(Command& child, bool completed, bool enforced) {
    const auto isChild = [&](const CommandPtr& running) { return running.get() == &child; };
    if (std::erase_if(_running, isChild) == 0 || !isExecuting()) return;
    if (enforced) {
        interrupt(true);
    } else if (!completed) {
        // One child interrupted without force completes the whole list; its siblings lose their
        // parent and no longer report here.
        for (const CommandPtr& running : std::exchange(_running, {})) letGo(*running);
        executeComplete();
    } else if (_running.empty() && !_starting) {
        executeComplete();
    }
}
