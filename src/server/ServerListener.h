#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <thread>

#include "server/GameServer.h"

// Puts a game server on the network, for this machine only. It answers on threads of its own, from soon after the start
// until this object ends. Other programs and the pages of other servers find its doors closed: they know neither the
// key, which is the password of the game's address, nor do they call it by its own name.
class ServerListener {
public:
    using MakeServer = std::function<std::unique_ptr<GameServer>(std::string address)>;

    // A port of 0, or one that is taken, leads to any free one. The server is made on the new thread.
    ServerListener(int port, std::string key, MakeServer make);
    ~ServerListener();

    int port() const { return _port; }                               // 0 when the machine gives none
    std::string address() const { return "http://" + host(_port); }  // of files and pages
    std::string api() const { return apiAt(_port, _key); }           // of all that the game asks

    static std::string apiAt(int port, const std::string& key);

private:
    struct Connections;
    static std::string host(int port) { return "127.0.0.1:" + std::to_string(port); }

    std::unique_ptr<Connections> _connections;
    std::string _key;
    int _port = 0;
    std::atomic<bool> _isOver = false;
    std::thread _thread;
};
