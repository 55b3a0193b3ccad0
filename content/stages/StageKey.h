#pragma once

#include <optional>
#include <string_view>

#include "platform/data/Json.h"

// What may follow a key of a drawing, and how it is kept.
struct Form {
    std::string_view description;
    std::optional<Json> (*read)(std::string_view text);  // nothing for what is wrong

    static const Form NUMBER;
};

struct StageKey {
    std::string_view name;
    const Form& form;

    static const StageKey* ofStage(std::string_view name);  // null for one that there isn't
    static const StageKey* ofEvent(std::string_view name);  // before its first stage
};
