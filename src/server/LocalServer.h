#pragma once

#include "server/ServerListener.h"

// The server that a game brings along, for players who have none. It keeps its port, so that addresses which the game
// has stored stay good.
class LocalServer {
public:
    LocalServer(const std::filesystem::path& folder, ServerSetup setup);

    // Leads the game to it, unless the settings name another one.
    static std::unique_ptr<LocalServer> startIfNeeded();

    int port() const { return _listener.port(); }
    std::string address() const { return _listener.address(); }

private:
    ServerListener _listener;
};
