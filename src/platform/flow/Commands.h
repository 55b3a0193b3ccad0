#pragma once

#include "platform/flow/CommandList.h"

// Calls a function, which can reach the command and through it the list, then completes.
class FunctionCommand : public Command {
public:
    FunctionCommand(const Ref<Owner>& owner, CommandItem::Function function)
        : _owner(owner), _function(std::move(function)) {}

    // Goes on with these before the rest of its list, and before what it named so far; not once it has ended that list.
    void then(const CommandItems& items) {
        if (parent()) parent()->insert(items);
    }
    template <OneCommandItem... Items>
    void then(Items&&... items) {
        then(oneByOne(std::forward<Items>(items)...));
    }

protected:
    void _implExecute() override;

private:
    Ref<Owner> _owner;
    CommandItem::Function _function;
};

// Waits in real time, also while a play is paused; 0 completes at once.
class WaitCommand : public Command {
public:
    explicit WaitCommand(double seconds) : _seconds(seconds) {}

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    double _seconds;
    int _delayedCall = 0;
};

// Ends the list it stands in and every list around that one; none of them completes.
class ReturnCommand : public Command {
protected:
    void _implExecute() override { interrupt(true); }
};
