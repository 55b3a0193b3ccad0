/*
 * Runs a game server inside the test and leads the game's requests to it. The constructor sets up
 * the server, points the settings at its address and installs a ServerHttp as the program's Http;
 * the destructor puts a silent one there. Most other methods write into the server's database or
 * send a message through it, so that a test can bring about a situation without a request from the
 * game.
 */
#include "TestServer.h"

#include "platform/data/Settings.h"
#include "platform/flow/Clock.h"
#include "platform/network/SilentHttp.h"
#include "server/Day.h"
#include "server/Messages.h"
#include "server/ServerHttp.h"

namespace {

constexpr const char* ADDRESS = "https://server.test";

ServerSetup setupOf(std::filesystem::path database) {
    ServerSetup setup = ServerSetup::fromSettings();
    setup.address = ADDRESS;
    setup.isForTests = true;
    // Only a database other than that of the settings calls for learnPlayer(), and the new path is
    // in place by then.
    if (database != setup.database) {
        setup.database = std::move(database);
        setup.learnPlayer();
    }
    return setup;
}

// The key of a player is prefix and number: with prefix "a" and id 7 it is "a:7". addPlayer() and
// sendMessage() build theirs in the same way.
ServerPlayer playerOf(GameServer& server) {
    const Settings& settings = Settings::instance();
    return {server.database(), settings.text("player.prefix") + ":" + settings.text("player.id")};
}

}  // namespace

TestServer::TestServer(std::filesystem::path database) : server(setupOf(std::move(database))) {
    Settings::instance().set("server.api", std::string(ADDRESS) + "/api");
    Settings::instance().set("server.data", ADDRESS);
    leadToNetworks();
    auto http = std::make_unique<ServerHttp>(server);
    // Ownership goes to Http in the next step, so a plain pointer is kept for setOff(). It is good
    // only while this ServerHttp stays installed.
    _http = http.get();
    Http::replace(std::move(http));
}

TestServer::~TestServer() {
    // This runs before the members are destroyed, so that Http no longer leads to a server that is
    // going away.
    Http::replace(std::make_unique<SilentHttp>());
}

void TestServer::setOff(bool isOff) {
    _http->isOff = isOff;
}

void TestServer::addPlayer(const std::string& number, std::string_view network) {
    ServerPlayer player(server.database(), Settings::instance().text("player.prefix") + ":" + number);
    player.set("registered", Clock::instance().sinceEpoch());
    player.set("network", network);
    player.set("network_id", network.empty() ? "" : number);
}

void TestServer::sendMessage(std::string_view type) {
    const Settings& settings = Settings::instance();
    const std::string prefix = settings.text("player.prefix") + ":", self = prefix + settings.text("player.id");
    const std::int64_t now = Clock::instance().sinceEpoch();
    Request request{server.setup(), server.database(), ServerPlayer(server.database(), self), {}, now};
    // A LIFE_REQUEST thus comes from 900000004, brings no life and can be answered. A PRESENT
    // comes from 900000003 with one life and can be answered, too, while a LETTER comes from
    // "welcome" with two lives and cannot.
    const bool isQuestion = type == messages::LIFE_REQUEST || type == messages::UNLOCK_REQUEST;
    const char* const friendId = isQuestion ? "900000004" : "900000003";  // who gives a life asks for nothing
    messages::send(request, {.type = type,
                             .to = self,
                             .from = type == messages::LETTER ? "welcome" : prefix + friendId,
                             .arrives = now,
                             .lives = isQuestion || type == messages::UNLOCK_REPLY ? 0
                                      : type == messages::LETTER                   ? 2
                                                                                   : 1,
                             .canBeAnswered = isQuestion || type == messages::PRESENT});
}

void TestServer::link(std::string_view network) {
    ServerPlayer player = playerOf(server);
    player.set("network", network);
    player.set("network_id", "1");
}

void TestServer::scratchCard() {
    // The day is that of Clock, which a test can set, at the moment of the call.
    playerOf(server).set("scratch_day", dayOf(Clock::instance().sinceEpoch()));
}
