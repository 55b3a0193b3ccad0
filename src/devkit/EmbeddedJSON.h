#pragma once

#include <optional>

#include "platform/data/Files.h"
#include "platform/data/Json.h"

struct EmbeddedJSON {
    // A file that the game ships; nothing when it is missing or no JSON.
    static std::optional<Json> load(std::string_view name) {
        return Json::parse(Files::builtIn().read(name).value_or(""));
    }
};
