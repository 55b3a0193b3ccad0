#pragma once

#include <any>
#include <functional>
#include <string>

#include "devkit/Listen.h"

// Calls a function and, when a dispatcher and a type are given, waits for that event.
class Func : public Listen {
public:
    using Function = std::function<void(Func&)>;

    Func(Owner& owner, Function function, EventDispatcher* dispatcher = nullptr, EventType type = {})
        : Listen(dispatcher, type), _owner(owner), _function(std::move(function)) {}

    // The function may choose by them what the command waits for.
    void listen(EventDispatcher* dispatcher, EventType type);
    void unlisten();

    // Named values that all of these commands share for the whole run; empty until set.
    static std::any getVar(const std::string& name);
    static void setVar(const std::string& name, std::any value);

protected:
    void _act() override;

private:
    Ref<Owner> _owner;
    Function _function;
};
