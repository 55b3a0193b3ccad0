#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// The one way from outside numbers and texts to the game's own numbers. A real number is never cast to a whole one:
// these cut toward zero and wrap what is out of range, and NaN gives 0.
std::int32_t toInt(double number);
std::uint32_t toUint(double number);

// A text that is a number gives it (blanks around it and 0x digits are accepted), an empty one 0, any other NaN.
double toNumber(std::string_view text);
inline std::int32_t toInt(std::string_view text) {
    return toInt(toNumber(text));
}
inline std::uint32_t toUint(std::string_view text) {
    return toUint(toNumber(text));
}

// The shortest text that reads back as the same number; whole numbers in full digits.
std::string numberText(double number);

// As people write it where the player lives: 1,234.5.
std::string localNumber(double number);
