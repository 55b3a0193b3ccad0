#pragma once

#include "platform/network/Http.h"
#include "server/GameServer.h"

// Puts a game server behind the client without a network: for tests and scripts, where one run is like the next. Time
// is the game's own; faults look to the client as they would from afar.
class ServerHttp : public Http {
public:
    explicit ServerHttp(GameServer& server) : _server(server) {}

    bool isOff = false;  // nobody answers

protected:
    void start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) override;

private:
    GameServer& _server;
};
