/*
 * Runs a `GameServer` inside the game's own process and keeps its port and key as small files in
 * the server's folder. `startIfNeeded` starts it if no server is set and writes its addresses to
 * the settings, where the game finds them. `apiIn` reads the same files to reach a server without
 * starting one.
 */
#include "server/LocalServer.h"

#include <cstdlib>

#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "server/Sessions.h"

namespace {

constexpr std::string_view PORT = "port", KEY = "key";

// A missing file and a text that is no number both give 0, which means no port.
int portIn(const std::filesystem::path& folder) {
    return std::atoi(Files(folder).read(PORT).value_or("0").c_str());
}

std::string keyIn(const std::filesystem::path& folder) {
    const std::string key = Files(folder).read(KEY).value_or("");
    return sessions::isSecret(key) ? key : "";
}

std::string keyFor(const std::filesystem::path& folder) {
    std::string key = keyIn(folder);
    if (!key.empty()) return key;
    key = sessions::newSecret();
    // The new key still serves for this run, but the next start will make another, and stored
    // addresses with this one will fail.
    if (!Files(folder).write(KEY, key)) std::fprintf(stderr, "Nothing can be kept in %s.\n", folder.c_str());
    return key;
}

}  // namespace

LocalServer::LocalServer(const std::filesystem::path& folder, ServerSetup setup, int port)
    : _claim(folder), _listener(port > 0 ? port : portIn(folder), keyFor(folder),
                                [folder, setup = std::move(setup)](std::string address) mutable {
                                    // The setup is moved out at the end, so this function is good
                                    // for one call.
                                    setup.database = folder / "server.db";
                                    setup.address = std::move(address);
                                    return std::make_unique<GameServer>(std::move(setup));
                                }) {
    // Only who holds the claim may write the port, or a second server would lead others away from
    // the first.
    if (_claim.take() && this->port() != portIn(folder)) {
        Files(folder).writeLater(PORT, std::to_string(this->port()));
    }
}

std::string LocalServer::apiIn(const std::filesystem::path& folder) {
    const int port = portIn(folder);
    return port > 0 ? ServerListener::apiAt(port, keyIn(folder)) : "";
}

std::unique_ptr<LocalServer> LocalServer::startIfNeeded() {
    Settings& settings = Settings::instance();
    std::unique_ptr<LocalServer> server;
    if (settings.text("server.api").empty()) {
        ServerSetup setup = ServerSetup::fromSettings();
        setup.learnPlayer();
        // With it a failure throws nothing and leaves the path empty.
        std::error_code error;
        setup.program = std::filesystem::read_symlink("/proc/self/exe", error);
        server = std::make_unique<LocalServer>(Files::player().folder() / "server", std::move(setup));
        settings.set("server.api", server->api());
        settings.set("server.data", server->address());
    }
    // Also when another server is set; then the result is null.
    leadToNetworks();
    return server;
}
