/*
 * Gives text colours as 24-bit numbers, usable in constant expressions without an object.
 */
#pragma once

struct TextColor {
    static constexpr unsigned NORMAL = 0x382604;
    static constexpr unsigned ATTENTION = 0xDF6427;
    static constexpr unsigned WHITE = 0xFFFFFF;
    static constexpr unsigned BROWN = 0x534133;
    static constexpr unsigned SHADOW = 0x181713;
};
