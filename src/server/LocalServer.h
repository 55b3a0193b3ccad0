#pragma once

#include "platform/data/FolderClaim.h"
#include "server/ServerListener.h"

// The server that a game brings along, for players who have none. It keeps its port and its key, so that addresses which
// the game has stored stay good. Whoever can read the key in its folder is the player.
class LocalServer {
public:
    // A port of 0 is the one that it had before. While another server has the folder, what it has noted there stays.
    LocalServer(const std::filesystem::path& folder, ServerSetup setup, int port = 0);

    // Leads the game to it, unless the settings name another one.
    static std::unique_ptr<LocalServer> startIfNeeded();

    int port() const { return _listener.port(); }
    std::string address() const { return _listener.address(); }  // of its files and pages
    std::string api() const { return _listener.api(); }          // of all that the game asks; only for the player

    static std::string apiIn(const std::filesystem::path& folder);  // of the server that runs there; empty for none

private:
    FolderClaim _claim;
    ServerListener _listener;
};
