#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <mutex>
#include <string_view>
#include <vector>

#include "net/AESCrypter.h"
#include "server/Faults.h"
#include "server/PathGroup.h"
#include "server/ServerAnswer.h"

// The game server: a path and a form go in, an answer comes out. It touches nothing of the game's thread; several
// threads may ask it at once. ServerListener puts it on the network, ServerHttp behind the client without one.
class GameServer {
public:
    explicit GameServer(ServerSetup setup);

    ServerAnswer answer(std::string_view path, std::string_view form, std::int64_t now, const PageVisit& visit = {});

    // What the paths of the game begin with; all else is a file or page.
    static constexpr std::string_view GAME = "/api";

    const ServerSetup& setup() const { return _setup; }

    // For tests.
    void misbehave(Fault fault);
    void behave();
    int asked(std::string_view path) const;  // how often
    using Heard = std::function<void(std::string_view path, const Json& data)>;
    Heard heard;                                    // what it is asked; the data is null for a file
    std::function<void(const ServerAnswer&)> said;  // what it answers, as it is sent
    SqlDatabase& database() { return *_database; }

private:
    Json envelopeIn(std::string_view form) const;
    ServerAnswer answerOrFail(std::string_view path, std::string_view form, std::int64_t now, const PageVisit& visit);
    ServerAnswer answerGame(std::string_view path, std::string_view form, std::int64_t now);
    Answer answerPath(std::string_view path, const Json& envelope, std::int64_t now);
    ServerAnswer answerPage(const PathGroup::Page& page, std::string_view path, const PageVisit& visit,
                            std::int64_t now);
    ServerAnswer sendFile(std::string_view path) const;

    ServerSetup _setup;
    std::unique_ptr<SqlDatabase> _database;
    AESCrypter _crypter;
    mutable std::mutex _lock;  // one question at a time
    Faults _faults{_crypter};
    std::map<std::string_view, int> _asked;  // by path
};
