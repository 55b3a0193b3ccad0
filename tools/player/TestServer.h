#pragma once

#include "server/GameServer.h"

class ServerHttp;

// A game server behind the game, without a network: one run is like the next.
class TestServer {
public:
    explicit TestServer(std::filesystem::path database = ":memory:");  // a file is kept for the next one
    ~TestServer();
    TestServer(const TestServer&) = delete;

    void setOff(bool isOff);

    // Makes the player one who sees friends: "twitter", "facebook" or "" for none.
    void link(std::string_view network);
    void addPlayer(const std::string& number,
                   std::string_view network = "");  // another one, who has the account of that number

    // One that a friend would send now, or the operator, by its letter: R, E, S, O, U, C or M.
    void sendMessage(std::string_view type);

    void scratchCard();  // today's, which otherwise comes up when the map opens

    GameServer server;

private:
    ServerHttp* _http;
};
