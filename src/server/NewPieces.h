#pragma once

#include <array>
#include <string_view>

// A piece that the stages bring in on the way.
struct NewPiece {
    std::string_view name;  // of its picture
    int level;              // the first with it
};

constexpr auto NEW_PIECES = std::to_array<NewPiece>({
    {"stone", 12},
    {"watch", 28},
    {"glass", 31},
    {"dynamite", 34},
    {"boulder", 100},
    {"crumbling", 145},
    {"change", 200},
    {"shutter", 240},
    {"lock", 280},
    {"fence", 320},
    {"mirror", 360},
    {"arrows", 400},
    {"diamond", 440},
    {"brick", 520},
    {"carousel", 560},
});
