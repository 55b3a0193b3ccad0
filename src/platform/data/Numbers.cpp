/*
 * Converts between numbers and texts, and wraps reals into 32 bits. toInt falls back on toUint for
 * what lies beyond its range, and localNumber only regroups what numberText wrote. The grouping
 * signs come from the player's locale, which is read once, at the first call.
 */
#include "platform/data/Numbers.h"

#include <langinfo.h>
#include <locale.h>

#include <array>
#include <charconv>
#include <cmath>
#include <limits>

namespace {

constexpr double TWO_TO_32 = 4294967296.0;
constexpr double WITHOUT_EXPONENT = 1e21;

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\r\n\f\v";
    const std::size_t start = text.find_first_not_of(BLANKS);
    if (start == std::string_view::npos) return {};
    return text.substr(start, text.find_last_not_of(BLANKS) + 1 - start);
}

}  // namespace

std::uint32_t toUint(double number) {
    if (!std::isfinite(number)) return 0;
    // The remainder keeps the sign of the number, so a negative one is moved up: -1 becomes
    // 4294967295.
    const double rest = std::fmod(std::trunc(number), TWO_TO_32);
    return static_cast<std::uint32_t>(rest < 0 ? rest + TWO_TO_32 : rest);
}

std::int32_t toInt(double number) {
    constexpr double BEYOND = 0x1p31;
    if (-BEYOND < number && number < BEYOND) return static_cast<std::int32_t>(number);  // by far the most
    // The upper half wraps to negative numbers, so 4294967295 becomes -1. NaN fails both
    // comparisons above and gets 0 from toUint.
    return static_cast<std::int32_t>(toUint(number));
}

// Blank text is 0, and whatever isn't a number to its last letter is NaN, such as "12px". Sign and
// "0x" are taken off by hand, because from_chars accepts neither "+" nor that prefix.
double toNumber(std::string_view text) {
    text = trimmed(text);
    if (text.empty()) return 0;

    auto format = std::chars_format::general;
    const bool negative = text.front() == '-';
    if (negative || text.front() == '+') text.remove_prefix(1);
    if (text.starts_with("0x") || text.starts_with("0X")) {
        text.remove_prefix(2);
        format = std::chars_format::hex;
    }
    // The library would also read words such as "nan" and a second sign.
    const bool startsWell =
        !text.empty() && (text.front() == '.' || std::isxdigit(static_cast<unsigned char>(text[0])));
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number, format);
    if (!startsWell || error != std::errc() || end != text.data() + text.size()) {
        return std::numeric_limits<double>::quiet_NaN();
    }
    return negative ? -number : number;
}

std::string numberText(double number) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
    // Also keeps the sign of a negative zero out of the text.
    if (number == 0) return "0";

    std::array<char, 32> digits;
    // Whole numbers below the limit are written out in full: 1e20 gets all its 21 digits, while
    // 1e21 becomes "1e+21".
    const bool whole = number == std::trunc(number) && std::abs(number) < WITHOUT_EXPONENT;
    const auto format = whole ? std::chars_format::fixed : std::chars_format::general;
    const auto end = std::to_chars(digits.data(), digits.data() + digits.size(), number, format).ptr;
    return {digits.data(), end};
}

std::string localNumber(double number) {
    static const auto players = [](nl_item item, const char* otherwise) {
        const locale_t place = newlocale(LC_NUMERIC_MASK, "", nullptr);
        const std::string found = place ? nl_langinfo_l(item, place) : "";
        if (place) freelocale(place);
        return found.empty() ? std::string(otherwise) : found;
    };
    // Some locales, such as "C", have no grouping sign; then the comma is taken.
    static const std::string SEPARATOR = players(THOUSEP, ","), POINT = players(RADIXCHAR, ".");
    std::string text = numberText(number);
    std::size_t end = text.find('.');
    if (end == text.npos) {
        end = text.size();
    } else {
        text.replace(end, 1, POINT);
    }
    // Separators go in from right to left, so the places still to come don't shift. With a comma
    // and a point, -1234567.5 becomes "-1234,567.5", then "-1,234,567.5". Counting from behind the
    // minus keeps -123 from becoming "-,123".
    const std::size_t first = number < 0 ? 1 : 0;
    while (end > first + 3) text.insert(end -= 3, SEPARATOR);
    return text;
}
