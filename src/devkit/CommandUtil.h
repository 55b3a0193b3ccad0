#pragma once

#include "platform/flow/Commands.h"

// Builds and controls the command lists of which every flow of several steps is made. The owner is the object whose
// functions stand in the list. Started lists keep themselves alive.
class CommandUtil {
public:
    CommandUtil() = delete;

    static std::shared_ptr<SerialList> serial(bool execute, Owner& owner, const CommandItems& items);
    template <OneCommandItem... Items>
    static std::shared_ptr<SerialList> serial(bool execute, Owner& owner, Items&&... items) {
        return serial(execute, owner, oneByOne(std::forward<Items>(items)...));
    }
    static std::shared_ptr<ParallelList> parallel(bool execute, Owner& owner, const CommandItems& items);
    static CommandPtr single(bool execute, CommandPtr command);

    // Several items: a serial list; one: its command; none: one that completes at once, or null when asked for.
    static CommandPtr fromArray(Owner& owner, const CommandItems& items, bool returnNull = false);

    // Ends the list, and every list around it, after its current step. Null is fine.
    static void insertReturn(CommandList* list);

    static void interrupt(const CommandPtr& command, bool enforce = false);  // only while it is executing; null is fine
};
