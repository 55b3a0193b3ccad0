#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <thread>

#include "server/GameServer.h"

// Puts a game server on the network, for this machine only. It answers on threads of its own, from soon after the start
// until this object ends.
class ServerListener {
public:
    using MakeServer = std::function<std::unique_ptr<GameServer>(std::string address)>;

    // A port of 0, or one that is taken, leads to any free one. The server is made on the new thread.
    ServerListener(int port, MakeServer make);
    ~ServerListener();

    int port() const { return _port; }  // 0 when the machine gives none
    std::string address() const { return "http://127.0.0.1:" + std::to_string(_port); }

private:
    struct Connections;

    std::unique_ptr<Connections> _connections;
    int _port = 0;
    std::atomic<bool> _isOver = false;
    std::thread _thread;
};
