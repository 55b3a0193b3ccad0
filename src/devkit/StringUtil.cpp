/*
 * Formats, cuts, pads and trims texts, and finds patterns in them. Where characters are counted or
 * tested for being spaces, the text is first turned into UTF-32 and afterwards back, so a cut
 * never splits a character. `toPriceString`, `removeReturn` and `find` work on the bytes directly.
 */
#include "devkit/StringUtil.h"

#include <algorithm>

#include "platform/data/Unicode.h"

namespace {

bool isSpace(char32_t character) {
    constexpr std::u32string_view SPACES = U"\t\n\v\f\r \u00A0\u1680\u2028\u2029\u202F\u205F\u3000\uFEFF";
    return SPACES.find(character) != SPACES.npos || (character >= 0x2000 && character <= 0x200A);
}

}  // namespace

std::string StringUtil::toPriceString(std::string text, std::size_t interval, std::string_view separator) {
    // Goes from the end to the front, so an insertion never moves the places still to come.
    // "123456" gets one separator at 3 and then stops, as 3 is not above 3; none lands in front.
    for (std::size_t place = text.size(); place > interval;) {
        place -= interval;
        text.insert(place, separator);
    }
    return text;
}

std::string StringUtil::toAbbrString(std::string_view text, std::size_t maxCount, std::string_view ellipsis) {
    const std::u32string characters = charactersOf(text);
    if (characters.size() <= maxCount) return std::string(text);
    // The minimum keeps the unsigned difference from wrapping when the ellipsis is longer than the
    // limit; then only the ellipsis is left.
    const std::size_t room = maxCount - std::min(maxCount, charactersOf(ellipsis).size());
    return textOf(characters.substr(0, room)).append(ellipsis);
}

std::string StringUtil::toShortString(std::string_view text, std::size_t maxCount, std::string_view ellipsis) {
    const std::string start = toAbbrString(text, maxCount, "");
    // An uncut text comes back unchanged, so fewer bytes mean that something was cut off.
    return start.size() < text.size() ? start + std::string(ellipsis) : start;
}

std::string StringUtil::toFilledString(std::string text, std::size_t length, std::string_view fill, bool before) {
    std::u32string characters = charactersOf(text);
    // An empty fill would never lengthen the text, and the loop below would not end. With "ab",
    // "7" is filled to 4 as "bab7" in front or "7aba" behind.
    if (characters.size() >= length || fill.empty()) return text;
    while (characters.size() < length) characters.insert(before ? 0 : characters.size(), charactersOf(fill));
    // The filling is added whole, and what stands over is cut off on its side.
    return textOf(before ? characters.substr(characters.size() - length) : characters.substr(0, length));
}

std::string StringUtil::removeReturn(std::string text) {
    // Nothing takes the place of what is removed: "a\nb" becomes "ab". Bytes suffice, since UTF-8
    // never uses these values inside a longer character.
    std::erase_if(text, [](char c) { return c == '\r' || c == '\n' || c == '\t' || c == '\f'; });
    return text;
}

std::string StringUtil::removeHeadSpace(std::string_view text) {
    const std::u32string characters = charactersOf(text);
    return textOf({std::ranges::find_if_not(characters, isSpace), characters.end()});
}

std::string StringUtil::removeTailSpace(std::string_view text) {
    std::u32string characters = charactersOf(text);
    while (!characters.empty() && isSpace(characters.back())) characters.pop_back();
    return textOf(characters);
}

std::vector<std::size_t> StringUtil::find(const std::string& source, const std::regex& pattern, bool isGlobal,
                                          const FindCallback& callback) {
    std::vector<std::size_t> places;
    // The iterator refers to the source and the pattern, so the callback must change neither.
    for (std::sregex_iterator match(source.begin(), source.end(), pattern), end; match != end; ++match) {
        places.push_back(static_cast<std::size_t>(match->position()));
        if (callback) callback(places.size() - 1, match->str());
        if (!isGlobal) break;
    }
    return places;
}
