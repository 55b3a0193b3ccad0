/*
 * Turns an item into the command that a list runs; a command item gives the same object each time.
 */
#include "platform/flow/CommandItem.h"

#include "platform/flow/Commands.h"

CommandPtr CommandItem::toCommand(const Ref<Owner>& owner, bool insideSerial) const {
    switch (_kind) {
    case Kind::NOTHING: return nullptr;
    case Kind::COMMAND: return _command;
    case Kind::WAIT: return std::make_shared<WaitCommand>(_seconds);
    case Kind::FUNCTION: return std::make_shared<FunctionCommand>(owner, _function);
    case Kind::LIST: break;
    }
    std::shared_ptr<CommandList> list;
    // Kinds alternate with depth: in a serial list, {b, {c, d}} runs b beside an inner list where
    // d follows c.
    if (insideSerial) {
        list = std::make_shared<ParallelList>(owner);
    } else {
        list = std::make_shared<SerialList>(owner);
    }
    list->add(_items);
    return list;
}
