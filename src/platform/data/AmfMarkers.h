#pragma once

#include <cstdint>

namespace amf {

// The byte in front of each value.
enum class Marker : std::uint8_t {
    UNDEFINED = 0,
    NONE = 1,
    NO = 2,
    YES = 3,
    INTEGER = 4,
    REAL = 5,
    TEXT = 6,
    ARRAY = 9,
    OBJECT = 10,
};

constexpr std::uint8_t ANONYMOUS_OBJECT = 0x0B;  // described in place, all its keys given by name

}  // namespace amf
