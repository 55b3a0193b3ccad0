#pragma once

#include "platform/flow/Command.h"

// Loads what a play or a screen needs. Its caller may ask afterwards whether all of it came.
class BaseLoadCommand : public Command {
public:
    bool completed() const { return _completed; }

protected:
    void _implExecute() override {
        _completed = true;
        executeComplete();
    }

private:
    bool _completed = false;
};
