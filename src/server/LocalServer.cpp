#include "server/LocalServer.h"

#include <SQLiteCpp/Exception.h>

#include <cstdlib>

#include "data/tables/Item.h"
#include "data/tables/Status.h"
#include "platform/data/Escape.h"
#include "platform/data/Files.h"
#include "platform/data/Settings.h"

namespace {

constexpr std::string_view PORT = "port";

int keptPort(const std::filesystem::path& folder) {
    return std::atoi(Files(folder).read(PORT).value_or("0").c_str());
}

// The player's own database may outlive the server's.
void tellItems(ServerSetup& setup) {
    try {
        setup.player = unescapeText(Status::storedMemid());
        setup.items = Item::countsBeforeQueue();
    } catch (const SQLite::Exception&) {
        // The start will find out, and say it.
    }
}

}  // namespace

LocalServer::LocalServer(const std::filesystem::path& folder, ServerSetup setup)
    : _listener(keptPort(folder), [folder, setup = std::move(setup)](std::string address) mutable {
          std::error_code error;
          std::filesystem::create_directories(folder, error);
          setup.database = folder / "server.db";
          setup.address = std::move(address);
          return std::make_unique<GameServer>(std::move(setup));
      }) {
    if (port() != keptPort(folder)) Files(folder).writeLater(PORT, std::to_string(port()));
}

std::unique_ptr<LocalServer> LocalServer::startIfNeeded() {
    Settings& settings = Settings::instance();
    std::unique_ptr<LocalServer> server;
    if (settings.text("server.api").empty()) {
        ServerSetup setup = ServerSetup::fromSettings();
        tellItems(setup);
        std::error_code error;
        setup.program = std::filesystem::read_symlink("/proc/self/exe", error);
        server = std::make_unique<LocalServer>(Files::player().folder() / "server", std::move(setup));
        settings.set("server.api", server->address() + "/api");
        settings.set("server.data", server->address());
    }
    leadToNetworks();
    return server;
}
