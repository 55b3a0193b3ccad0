/*
 * Converts between UTF-8, UTF-16 and single characters, and tells which characters leave something
 * to see. UTF-8 is read through nextCharacter(), which moves ahead by at least one byte, so the
 * loops over a text end even when it is damaged. It is written through appendCharacter().
 */
#include "platform/data/Unicode.h"

#include <algorithm>
#include <utility>

namespace {

constexpr char32_t DAMAGED = 0xFFFD;

bool isSurrogate(char32_t character) {
    return character >= 0xD800 && character < 0xE000;
}

}  // namespace

// The first byte tells how many follow, and each of these adds six bits: E2 82 AC starts with 2,
// then becomes 0x82 and at last 0x20AC.
char32_t nextCharacter(std::string_view text, std::size_t& place) {
    // Behind the end this gives 0, which continues nothing, so a sequence that was cut short
    // counts as damaged.
    const auto byteAt = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0U; };
    const unsigned first = byteAt(place++);
    if (first < 0x80) return first;

    const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    if (first < 0xC2 || first > 0xF4) return DAMAGED;
    char32_t character = first & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        // The byte that doesn't fit isn't skipped, since it may begin the next character.
        if ((byteAt(place) & 0xC0) != 0x80) return DAMAGED;
        character = character << 6 | (byteAt(place++) & 0x3F);
    }
    // A character may not be written longer than it needs: E0 80 80 would give 0, which is below
    // 0x800.
    constexpr char32_t SMALLEST[] = {0x80, 0x800, 0x10000};
    const bool isSound = character >= SMALLEST[more - 1] && character <= 0x10FFFF && !isSurrogate(character);
    return isSound ? character : DAMAGED;
}

// Checks nothing, so toUtf8() replaces lone surrogates before it calls this.
void appendCharacter(std::string& text, char32_t character) {
    const auto tail = [&](int shift) { text += static_cast<char>(0x80 | (character >> shift & 0x3F)); };
    if (character < 0x80) {
        text += static_cast<char>(character);
    } else if (character < 0x800) {
        text += static_cast<char>(0xC0 | character >> 6);
        tail(0);
    } else if (character < 0x10000) {
        text += static_cast<char>(0xE0 | character >> 12);
        tail(6);
        tail(0);
    } else {
        text += static_cast<char>(0xF0 | character >> 18);
        tail(12);
        tail(6);
        tail(0);
    }
}

bool hasInk(char32_t character) {
    // Both ends belong to a range, so a single character stands as both.
    constexpr std::pair<char32_t, char32_t> UNSEEN[]{
        {0, 0x20},        {0x7F, 0xA0},     {0xAD, 0xAD},       {0x300, 0x36F},     {0x61C, 0x61C},
        {0x115F, 0x1160}, {0x180B, 0x180F}, {0x2000, 0x200F},   {0x2028, 0x202F},   {0x205F, 0x206F},
        {0x20D0, 0x20FF}, {0x3000, 0x3000}, {0x3099, 0x309A},   {0x3164, 0x3164},   {0xFE00, 0xFE0F},
        {0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}, {0x1F3FB, 0x1F3FF}, {0xE0000, 0xE0FFF},
    };
    return std::ranges::none_of(
        UNSEEN, [character](const auto& range) { return character >= range.first && character <= range.second; });
}

std::u16string toUtf16(std::string_view text) {
    std::u16string units;
    for (std::size_t place = 0; place < text.size();) {
        const char32_t character = nextCharacter(text, place);
        if (character < 0x10000) {
            units += static_cast<char16_t>(character);
        } else {
            // 0x1F600 less 0x10000 is 0xF600: its upper ten bits give D83D and its lower ten DE00.
            units += static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10));
            units += static_cast<char16_t>(0xDC00 + ((character - 0x10000) & 0x3FF));
        }
    }
    return units;
}

std::string toUtf8(std::u16string_view units) {
    std::string text;
    for (std::size_t i = 0; i < units.size(); ++i) {
        char32_t character = units[i];
        const bool isPair = character >= 0xD800 && character < 0xDC00 && i + 1 < units.size() &&
                            units[i + 1] >= 0xDC00 && units[i + 1] < 0xE000;
        // This also steps over the second half, which the loop would otherwise read as a lone
        // surrogate.
        if (isPair) character = 0x10000 + ((character - 0xD800) << 10) + (units[++i] - 0xDC00);
        appendCharacter(text, isSurrogate(character) ? DAMAGED : character);
    }
    return text;
}

std::u32string charactersOf(std::string_view text) {
    std::u32string characters;
    for (std::size_t place = 0; place < text.size();) characters += nextCharacter(text, place);
    return characters;
}

std::string textOf(std::u32string_view characters) {
    std::string text;
    for (const char32_t character : characters) appendCharacter(text, character);
    return text;
}
