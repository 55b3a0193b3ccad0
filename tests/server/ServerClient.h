/*
 * Talks to a GameServer in the same process by the game's own protocol, for the server tests.
 * ask() puts the data and the session into an envelope, encrypts it, sends it to a path under /api
 * and decrypts the data that comes back; data() and status() each pick one part of that answer.
 * logIn() keeps the session that later calls send, so it comes before whatever needs a player.
 * Time stands still until a test changes now.
 */
#pragma once

#include "platform/data/Files.h"
#include "server/Day.h"
#include "server/GameServer.h"

// Speaks to a server as the game does, without the game.
class ServerClient {
public:
    // In milliseconds and fixed, so that each run sees the same days and weeks.
    static constexpr std::int64_t START = 1'700'000'000'000;

    explicit ServerClient(std::string database = ":memory:")
        : server({.database = std::move(database),
                  .served = Files::builtIn().folder() / "served",
                  .key = KEY,
                  .playerPrefix = "player.test"}) {}

    // The answer as it arrives, its data decrypted.
    Json ask(std::string_view path, Json data = Json::object()) {
        const Json envelope = Json::object({{"session", session}, {"data", data}});
        const ServerAnswer sent =
            server.answer("/api" + std::string(path), "data=" + AESCrypter(KEY).encrypt(envelope.write()), now);
        Json answer = Json::parse(sent.body).value_or(Json());
        if (answer.contains("data")) {
            answer.set("data", *Json::parse(*AESCrypter(KEY).decrypt(answer["data"].toText())));
        }
        return answer;
    }
    Json data(std::string_view path, Json data = Json::object()) { return ask(path, std::move(data))["data"]; }
    std::string status(std::string_view path, Json data = Json::object()) {
        return ask(path, std::move(data))["status"].toText();
    }

    // Takes two calls: the temporary credential from the first is traded for a session in the
    // second, where the number says which player it is.
    Json logIn(std::string_view number) {
        const Json credential = data("/auth/tempcredential")["temporary_credential"];
        const Json answer =
            data("/auth/session", Json::object({{"temporary_credential", credential}, {"verification_code", number}}));
        session = answer["session"].toText();
        return answer;
    }

    // As the test of a picture does it: a player without a network sees no friends.
    void link(std::string_view number) {
        // The id is the server's playerPrefix, a colon and the number; with another prefix this
        // would change somebody else.
        ServerPlayer player(server.database(), "player.test:" + std::string(number));
        player.set("network", "twitter");
        player.set("network_id", "55");
    }

    GameServer server;
    std::string session;
    std::int64_t now = START;

private:
    static constexpr const char* KEY = "0123456789abcdef";
};
