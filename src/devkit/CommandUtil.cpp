/*
 * Makes serial and parallel lists through one template and starts them on request. fromArray()
 * picks the smallest command that fits the number of items.
 */
#include "devkit/CommandUtil.h"

namespace {

template <class List>
std::shared_ptr<List> makeList(bool execute, Owner& owner, const CommandItems& items) {
    auto list = std::make_shared<List>(owner);
    // The items go in before the start, so that execute() finds the list filled.
    list->add(items);
    if (execute) list->execute();
    return list;
}

}  // namespace

std::shared_ptr<SerialList> CommandUtil::serial(bool execute, Owner& owner, const CommandItems& items) {
    return makeList<SerialList>(execute, owner, items);
}

std::shared_ptr<ParallelList> CommandUtil::parallel(bool execute, Owner& owner, const CommandItems& items) {
    return makeList<ParallelList>(execute, owner, items);
}

CommandPtr CommandUtil::single(bool execute, CommandPtr command) {
    if (execute) command->execute();
    return command;
}

CommandPtr CommandUtil::fromArray(Owner& owner, const CommandItems& items, bool returnNull) {
    if (items.size() > 1) return serial(false, owner, items);
    if (items.size() == 1) {
        // An item that yields no command falls through and is treated like an empty list.
        if (CommandPtr command = items.front().toCommand(owner, true)) return command;
    }
    return returnNull ? nullptr : std::make_shared<Command>();
}

void CommandUtil::insertReturn(CommandList* list) {
    if (list) list->insert(std::make_shared<ReturnCommand>());
}

void CommandUtil::interrupt(const CommandPtr& command, bool enforce) {
    // A command that has not started or is already done is left alone.
    if (command && command->isExecuting()) command->interrupt(enforce);
}
