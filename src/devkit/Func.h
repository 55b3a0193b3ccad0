#pragma once

#include <functional>

#include "devkit/Listen.h"

// Calls a function and, when a dispatcher and a type are given, waits for that event.
class Func : public Listen {
public:
    Func(Owner& owner, std::function<void(Func&)> function, EventDispatcher* dispatcher = nullptr, EventType type = {})
        : Listen(dispatcher, type), _owner(owner), _function(std::move(function)) {}

protected:
    void _act() override {
        if (_owner) _function(*this);
    }

private:
    Ref<Owner> _owner;
    std::function<void(Func&)> _function;
};
