#pragma once

#include <cstdint>

// A number that looks like chance and is the same whenever one asks.
constexpr unsigned luck(std::int64_t when, std::int64_t who) {
    auto number = static_cast<unsigned>(when * 10'007 + who);
    for (const unsigned factor : {0x7feb352du, 0x846ca68bu}) number = (number ^ number >> 15) * factor;
    return number ^ number >> 16;
}
