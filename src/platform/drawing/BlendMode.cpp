/*
 * Looks a name up in a small table by exact comparison, upper and lower case counting as
 * different; "normal" has no entry and is reached through the fallback.
 */
#include "platform/drawing/BlendMode.h"

#include <array>
#include <utility>

BlendMode blendModeNamed(std::string_view name) {
    static constexpr std::array<std::pair<std::string_view, BlendMode>, 6> NAMES{{
        {"", BlendMode::INHERIT},
        {"add", BlendMode::ADD},
        {"CUSTOM_ADD", BlendMode::ADD},
        {"multiply", BlendMode::MULTIPLY},
        {"screen", BlendMode::SCREEN},
        {"erase", BlendMode::ERASE},
    }};
    for (const auto& [known, mode] : NAMES) {
        if (known == name) return mode;
    }
    return BlendMode::NORMAL;
}
