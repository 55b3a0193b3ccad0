#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

#include "data/CoreConfig.h"
#include "platform/data/Files.h"
#include "platform/data/Json.h"

// Who keeps what is known of the player: two databases of the game, and that of the server.
constexpr std::string_view MAIN = CoreConfig::DB_NAME, QUEUE = CoreConfig::DB_QUEUE_NAME, SERVER = "server";

inline std::filesystem::path databaseOf(std::string_view keeper) {
    return Files::player().folder() / (std::string(keeper) + ".db");
}

// The names of what he can have.
constexpr const char *GATES = "gates", *ITEM = "item ";

inline std::string nameOf(int item) {
    return ITEM + std::to_string(item);
}

// Something that happens to the player, by the names of what it changes. A gift that comes `once` is the same one
// however often it is asked for; the `keeper` is the only one who knows of it until the server does.
struct Deed {
    Json adds = Json::object(), bests = Json::object();
    std::string once = {};
    std::string_view keeper = {};

    Json toJson() const { return Json::object({{"adds", adds}, {"bests", bests}, {"once", once}, {"keeper", keeper}}); }
};
