#pragma once

#include "net/APIConnecter.h"

// The handshake that gets a session: a credential of the server, which the platform confirms for the player, is
// exchanged for it. It reports "complete", an `APIErrorEvent`,
// or "stopped" where the server has told the player something else.
class Auther : public EventDispatcher {
public:
    static inline const EventType COMPLETE{"complete"};

    Auther();

    void auth();

private:
    void answered();
    void takeCredential(const Json& answer);
    void takeSession(const Json& answer);
    void failed(const APIErrorEvent& event);
    void fail(std::string message);

    APIConnecter _connecter;
    std::string _credential;
};
