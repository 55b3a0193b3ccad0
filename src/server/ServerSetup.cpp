#include "server/ServerSetup.h"

#include "platform/data/Files.h"
#include "platform/data/Settings.h"

ServerSetup ServerSetup::fromSettings() {
    const Settings& settings = Settings::instance();
    return {.served = Files::builtIn().folder() / "served",
            .key = settings.text("server.key"),
            .playerPrefix = settings.text("player.prefix"),
            .twitterProgram = {settings.text("twitter.consumerKey"), settings.text("twitter.consumerSecret")},
            .ownAddresses = settings.text("app.scheme") + "://"};
}

void leadToNetworks() {
    Settings& settings = Settings::instance();
    const std::string server = settings.text("server.data");
    constexpr std::pair<std::string_view, std::string_view> HOSTS[]{
        {"twitter.webHost", ""}, {"twitter.apiHost", ""}, {"facebook.host", ""}, {"line.host", "/line"}};
    for (const auto& [name, folder] : HOSTS) {
        if (settings.text(name).empty()) settings.set(name, server + std::string(folder));
    }
}
