#pragma once

#include "platform/flow/Command.h"

// Loads what a play or a screen needs. Its caller may ask afterwards whether all went to its end.
class BaseLoadCommand : public Command {
public:
    bool loaded() const { return _loaded; }  // at least a stored copy was there
    bool completed() const { return _completed; }

    bool showLoading = false;  // tells on the overlay how far it is

protected:
    void _finish(bool completed) {
        _completed = completed;
        executeComplete();
    }

    bool _loaded = false;

private:
    bool _completed = false;
};
