#include "platform/data/DesktopBuses.h"

#include <gio/gio.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <functional>
#include <future>
#include <string>
#include <thread>

namespace {

constexpr std::chrono::seconds PATIENCE{1};

// The connection is the one that all parts of this program share. It may end without taking the game along.
bool connect(GBusType bus) {
    GDBusConnection* const connection = g_bus_get_sync(bus, nullptr, nullptr);
    if (connection) g_dbus_connection_set_exit_on_close(connection, FALSE);
    return connection != nullptr;
}

bool canVisit(const std::string& address) {
    constexpr auto AS_PROGRAM = static_cast<GDBusConnectionFlags>(G_DBUS_CONNECTION_FLAGS_AUTHENTICATION_CLIENT |
                                                                  G_DBUS_CONNECTION_FLAGS_MESSAGE_BUS_CONNECTION);
    GDBusConnection* const visit =
        g_dbus_connection_new_for_address_sync(address.c_str(), AS_PROGRAM, nullptr, nullptr, nullptr);
    if (visit) g_object_unref(visit);
    return visit != nullptr;
}

// The libraries find the bus by the variable.
bool ask(const char* variable, std::function<bool()> connect) {
    std::packaged_task<bool()> question(std::move(connect));
    std::future<bool> answer = question.get_future();
    std::thread(std::move(question)).detach();  // it can't be called back
    if (answer.wait_for(PATIENCE) == std::future_status::ready) return answer.get();
    setenv(variable, "disabled:", 1);
    return false;
}

// This input method has a bus of its own, and keeps a file for each screen that says where.
void askInputMethod() {
    constexpr std::string_view OPENING = "IBUS_ADDRESS=";
    std::error_code none;
    const auto folder = std::filesystem::path(g_get_user_config_dir()) / "ibus/bus";
    for (const auto& entry : std::filesystem::directory_iterator(folder, none)) {
        std::ifstream lines(entry.path());
        for (std::string line; std::getline(lines, line);) {
            if (!line.starts_with(OPENING)) continue;
            ask("IBUS_ADDRESS", [address = line.substr(OPENING.size())] { return canVisit(address); });
        }
    }
}

bool askAll() {
    constexpr const char* SESSION = "DBUS_SESSION_BUS_ADDRESS";
    askInputMethod();
    ask("DBUS_SYSTEM_BUS_ADDRESS", [] { return connect(G_BUS_TYPE_SYSTEM); });
    if (!std::getenv(SESSION)) return false;  // looking for one would start programs
    return ask(SESSION, [] { return connect(G_BUS_TYPE_SESSION); });
}

}  // namespace

bool desktopBuses::leaveOutSilentOnes() {
    static const bool isOwnThere = askAll();
    return isOwnThere;
}
