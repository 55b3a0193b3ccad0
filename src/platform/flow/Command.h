#pragma once

#include <functional>
#include <memory>

#include "platform/flow/Owner.h"

class CommandList;

// One step of a flow. It runs from `execute` until it completes or is interrupted, and can then be executed again.
// A running command keeps itself alive, so nobody needs to hold on to a flow that was started.
class Command : public Owner, public std::enable_shared_from_this<Command> {
public:
    // Throws std::logic_error when the command is still running.
    void execute();

    // Ends a running command without completing it; its serial list goes on with the next command. Enforced, every list
    // around it ends too. A command that is not running is left alone.
    void interrupt(bool enforced = false);

    // Reports the end of the work. A subclass that has to end later overrides it and calls the base when it is time.
    virtual void executeComplete();

    bool isExecuting() const { return _executing; }
    CommandList* parent() const { return _parent; }  // the list that holds it, while it is executing

    std::function<void()> onComplete;  // runs once for each completion

protected:
    // The work itself; without an override the command completes at once.
    virtual void _implExecute() { executeComplete(); }
    virtual void _implInterrupt(bool /*enforced*/) {}

private:
    friend class CommandList;

    void end(bool completed, bool enforced);

    std::shared_ptr<Command> leaveRunning();

    bool _executing = false;
    CommandList* _parent = nullptr;
    std::size_t _place = 0;  // among the running commands
};

using CommandPtr = std::shared_ptr<Command>;
