/*
 * Percent-escapes in two ways. Texts go through UTF-16 units, keys and values through single
 * bytes, so é is %E9 in a text but %C3%A9 in a key. Both ways back share readHex, and keep a % as
 * it is when the digits after it don't fit.
 */
#include "platform/data/Escape.h"

#include <charconv>
#include <optional>

#include "platform/data/Unicode.h"

namespace {

constexpr std::string_view STAY_IN_NAMES = "@*_+-./";
constexpr std::string_view STAY_IN_VALUES = "-._~";

bool stays(unsigned unit, std::string_view others = STAY_IN_NAMES) {
    return (unit >= '0' && unit <= '9') || (unit >= 'A' && unit <= 'Z') || (unit >= 'a' && unit <= 'z') ||
           (unit < 0x80 && others.find(static_cast<char>(unit)) != std::string_view::npos);
}

void appendHex(std::string& out, unsigned value, int digits) {
    for (int shift = 4 * (digits - 1); shift >= 0; shift -= 4) out += "0123456789ABCDEF"[value >> shift & 15];
}

std::string escapeBytes(std::string_view text, std::string_view others) {
    std::string out;
    for (const char letter : text) {
        const auto byte = static_cast<unsigned char>(letter);
        if (stays(byte, others)) {
            out += letter;
        } else {
            out += '%';
            appendHex(out, byte, 2);
        }
    }
    return out;
}

// Needs exactly that many hex digits: from_chars stops at the G of 4G, short of the end, and the
// answer is nothing. With four digits at most, the value fits a UTF-16 unit.
std::optional<char16_t> readHex(std::string_view text, std::size_t start, std::size_t digits) {
    if (start + digits > text.size()) return std::nullopt;
    unsigned value = 0;
    const char* const end = text.data() + start + digits;
    const auto result = std::from_chars(text.data() + start, end, value, 16);
    if (result.ec != std::errc() || result.ptr != end) return std::nullopt;
    return static_cast<char16_t>(value);
}

}  // namespace

std::string escapeText(std::string_view text) {
    std::string out;
    for (const char16_t unit : toUtf16(text)) {
        if (stays(unit)) {
            out += static_cast<char>(unit);
        } else if (unit < 0x100) {
            out += '%';
            appendHex(out, unit, 2);
        } else {
            out += "%u";
            // A letter beyond U+FFFF is two units and gives two escapes: U+1F600 becomes
            // %uD83D%uDE00.
            appendHex(out, unit, 4);
        }
    }
    return out;
}

std::string unescapeText(std::string_view escaped) {
    const std::u16string units = toUtf16(escaped);
    // One unit for one byte: the digits that are looked for are ASCII, and nothing else may be taken for them.
    std::string bytes;
    for (const char16_t unit : units) bytes += unit < 0x80 ? static_cast<char>(unit) : '?';

    std::u16string out;
    for (std::size_t i = 0; i < units.size(); ++i) {
        // When the digits after %u are no good, only the % is copied, and the u follows in the
        // next round as a plain letter.
        const bool isLong = units[i] == '%' && i + 1 < units.size() && units[i + 1] == 'u';
        const std::size_t digits = isLong ? 4 : 2;
        const std::size_t start = i + (isLong ? 2 : 1);
        const auto unit = units[i] == '%' ? readHex(bytes, start, digits) : std::nullopt;
        out += unit ? *unit : units[i];
        // Stops on the last digit, as the loop adds one: for %41 at 0, start is 1 and i becomes 2.
        if (unit) i = start + digits - 1;
    }
    return toUtf8(out);
}

std::string escapeKey(std::string_view key) {
    return escapeBytes(key, STAY_IN_NAMES);
}

std::string escapeValue(std::string_view value) {
    return escapeBytes(value, STAY_IN_VALUES);
}

std::string unescapeValue(std::string_view escaped) {
    std::string out;
    for (std::size_t i = 0; i < escaped.size(); ++i) {
        // Works on bytes, so the three escapes of one Japanese letter join up again in the output.
        // A plus sign stays a plus sign.
        const auto byte = escaped[i] == '%' ? readHex(escaped, i + 1, 2) : std::nullopt;
        out += byte ? static_cast<char>(*byte) : escaped[i];
        if (byte) i += 2;
    }
    return out;
}
