#pragma once

#include <any>
#include <functional>
#include <string>

#include "devkit/Listen.h"

// Calls a function and, when a dispatcher and a type are given, waits for that event.
class Func : public Listen {
public:
    using Function = std::function<void(Func&)>;

    Func(Ref<Owner> owner, Function function, Ref<EventDispatcher> dispatcher = nullptr, EventType type = {})
        : Listen(dispatcher, type), func(std::move(function)), _owner(owner) {}

    CommandPtr clone() const override { return std::make_shared<Func>(_owner, func, _dispatcher, _type); }

    // The function may choose by them what the command waits for.
    void listen(EventDispatcher* dispatcher, EventType type);
    void unlisten();

    // Named values that all of these commands share for the whole run; empty until set.
    static std::any getVar(const std::string& name);
    static void setVar(const std::string& name, std::any value);

    Function func;

protected:
    void _act() override;

private:
    Ref<Owner> _owner;
};
