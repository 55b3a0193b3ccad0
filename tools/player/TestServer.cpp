#include "TestServer.h"

#include "platform/data/Settings.h"
#include "platform/flow/Clock.h"
#include "platform/network/SilentHttp.h"
#include "server/ServerHttp.h"

namespace {

constexpr const char* ADDRESS = "https://server.test";

ServerSetup setup() {
    ServerSetup setup = ServerSetup::fromSettings();
    setup.address = ADDRESS;
    return setup;
}

}  // namespace

TestServer::TestServer() : server(setup()) {
    Settings::instance().set("server.api", std::string(ADDRESS) + "/api");
    Settings::instance().set("server.data", ADDRESS);
    leadToNetworks();
    auto http = std::make_unique<ServerHttp>(server);
    _http = http.get();
    Http::replace(std::move(http));
}

TestServer::~TestServer() {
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

void TestServer::link(std::string_view network) {
    const Settings& settings = Settings::instance();
    ServerPlayer player(server.database(), settings.text("player.prefix") + ":" + settings.text("player.id"));
    player.set("network", network);
    player.set("network_id", "1");
}
