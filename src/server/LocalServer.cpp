#include "server/LocalServer.h"

#include <cstdlib>

#include "platform/data/Files.h"
#include "platform/data/Settings.h"

namespace {

constexpr std::string_view PORT = "port";

int keptPort(const std::filesystem::path& folder) {
    return std::atoi(Files(folder).read(PORT).value_or("0").c_str());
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
        setup.learnPlayer();
        std::error_code error;
        setup.program = std::filesystem::read_symlink("/proc/self/exe", error);
        server = std::make_unique<LocalServer>(Files::player().folder() / "server", std::move(setup));
        settings.set("server.api", server->address() + "/api");
        settings.set("server.data", server->address());
    }
    leadToNetworks();
    return server;
}
