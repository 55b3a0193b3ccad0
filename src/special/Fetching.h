#pragma once

#include "platform/flow/Command.h"
#include "ui/Loading.h"

// What a window fetches behind the overlay. When the player closes the window meanwhile, he doesn't have to wait for it.
class Fetching {
public:
    void begin(CommandPtr flow) {
        Loading::instance().show();
        _flow = std::move(flow);
        _flow->execute();
    }
    void cancel() {
        if (!_flow || !_flow->isExecuting()) return;
        _flow->interrupt(true);
        Loading::instance().hide();
    }

private:
    CommandPtr _flow;
};
