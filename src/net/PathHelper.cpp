#include "net/PathHelper.h"

#include <algorithm>
#include <cctype>

namespace {

constexpr std::string_view AFTER_SCHEME = "://";

bool isWord(char letter) {
    return std::isalnum(static_cast<unsigned char>(letter)) || letter == '_';
}

// "http://" and the like, if the base begins with one.
std::string_view schemeOf(std::string_view base) {
    const std::size_t end = base.find(AFTER_SCHEME);
    if (end == base.npos || end == 0 || !std::ranges::all_of(base.substr(0, end), isWord)) return {};
    return base.substr(0, end + AFTER_SCHEME.size());
}

// Runs of slashes disappear whole.
std::string withoutRuns(std::string_view part) {
    std::string text;
    for (std::size_t i = 0; i < part.size();) {
        const std::size_t end = std::min(part.find_first_not_of('/', i), part.size());
        // A letter or a lone slash is kept, a longer run adds nothing: "a//b" becomes "ab".
        if (end - i < 2) text += part[i];
        // At a letter `end` equals `i`, and only `i + 1` moves the loop on.
        i = std::max(end, i + 1);
    }
    return text;
}

}  // namespace

std::string PathHelper::join(std::string_view base, std::initializer_list<std::string_view> parts) {
    const std::string_view scheme = schemeOf(base);
    base.remove_prefix(scheme.size());
    // For a base of slashes alone the search finds nothing, and the minimum then removes all of
    // it.
    base.remove_prefix(std::min(base.find_first_not_of('/'), base.size()));
    if (base.ends_with('/')) base.remove_suffix(1);

    std::string path = std::string(scheme) + std::string(base);
    for (const std::string_view part : parts) {
        const std::string text = withoutRuns(part);
        std::string_view trimmed = text;
        if (trimmed.starts_with('/')) trimmed.remove_prefix(1);
        if (trimmed.ends_with('/')) trimmed.remove_suffix(1);
        // An empty part still adds its slash: "a" with "" gives "a/".
        path += '/';
        path += trimmed;
    }
    return path;
}

std::string PathHelper::snakeToCamel(std::string_view text) {
    std::string camel;
    bool isAfterLine = false;
    for (const char letter : text) {
        // The line itself is dropped and only marks the next letter: "item_id" becomes "itemId",
        // and one at the very end just vanishes.
        if (letter == '_') {
            isAfterLine = true;
        } else {
            camel += isAfterLine ? static_cast<char>(std::toupper(static_cast<unsigned char>(letter))) : letter;
            isAfterLine = false;
        }
    }
    return camel;
}
