/*
 * Supplies the data that DBInitializer writes into the tables. Items, map and descriptor are read
 * from built-in files at each call, while the levels are computed from CoreConfig::MAX_MAP_ID.
 */
#include "data/tables/CoreEmbed.h"

#include <stdexcept>

#include "data/CoreConfig.h"
#include "platform/data/Files.h"

namespace {

Json read(const std::string& name) {
    // A missing file becomes an empty text, which is no JSON, so it ends in the same exception as
    // a broken one.
    const auto json = Json::parse(Files::builtIn().read(name).value_or(""));
    if (!json) throw std::runtime_error("the game lacks its file " + name);
    return *json;
}

}  // namespace

Json CoreEmbed::UpdateDB() {
    return read("data/update.json");
}

Json CoreEmbed::LevelDB() {
    Json::Array levels;
    // MAX_MAP_ID is itself a level. Were it 2, there would be levels 0, 1 and 2 with the next ones
    // 1, 2 and -1 and the previous ones -1, 0 and 1. Only level 0 starts open.
    for (int level = 0; level <= CoreConfig::MAX_MAP_ID; ++level) {
        levels.push_back(Json::object({{"level_id", level},
                                       {"next_level_id", level < CoreConfig::MAX_MAP_ID ? level + 1 : -1},
                                       {"prev_level_id", level - 1},
                                       {"opened", level == 0 ? 1 : 0}}));
    }
    return Json::object({{"levels", Json(std::move(levels))}});
}

Json CoreEmbed::ItemDB() {
    return read("data/items.json");
}

Json CoreEmbed::Geom() {
    return read("world/symbols.json");
}
