#pragma once

#include "platform/flow/EventDispatcher.h"

// The login step of the start. It reports "complete", or "connection_failed" with "400" when the player cancels.
class Authroizer : public EventDispatcher {
public:
    static Authroizer& getInstance();

    void qarvelLogin();
    void logout();

private:
    Authroizer() = default;

    void succeeded();
    void failed();
    void stopListening();
};
