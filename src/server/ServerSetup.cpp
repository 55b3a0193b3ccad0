/*
 * Gathers what a server needs before it starts: fixed values from the settings, then the player
 * and his items from the game's own tables. leadToNetworks() changes the settings themselves, so
 * it has to run before the hosts are read from them.
 */
#include "server/ServerSetup.h"

#include <SQLiteCpp/Exception.h>

#include "data/tables/Item.h"
#include "data/tables/Status.h"
#include "platform/data/Escape.h"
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

void ServerSetup::learnPlayer() {
    try {
        // If only the next line throws, the player stays set and the items keep what they had.
        player = unescapeText(Status::storedMemid());
        items = Item::countsBeforeQueue();
    } catch (const SQLite::Exception&) {
        // The start will find out, and say it.
    }
}

void leadToNetworks() {
    Settings& settings = Settings::instance();
    const std::string server = settings.text("server.data");
    constexpr std::pair<std::string_view, std::string_view> HOSTS[]{
        {"twitter.webHost", ""}, {"twitter.apiHost", ""}, {"facebook.host", ""}, {"line.host", "/line"}};
    for (const auto& [name, folder] : HOSTS) {
        // A host that is already set stays. An empty "line.host" becomes the server's address with
        // "/line" behind it.
        if (settings.text(name).empty()) settings.set(name, server + std::string(folder));
    }
}
