/*
 * Writes bytes as hexadecimal text, high half first: 0x0A becomes "0a", and no bytes give an empty
 * text.
 */
#include "platform/data/Hex.h"

#include <string_view>

std::string toHex(std::span<const unsigned char> bytes) {
    constexpr std::string_view DIGITS = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const unsigned char byte : bytes) {
        text += DIGITS[byte >> 4];
        text += DIGITS[byte & 15];
    }
    return text;
}
