#pragma once

#include <functional>
#include <regex>
#include <string>
#include <string_view>
#include <vector>

// Texts for lists and labels. Lengths count characters, not bytes.
class StringUtil {
public:
    StringUtil() = delete;

    // "1000000" becomes "1,000,000".
    static std::string toPriceString(std::string text, std::size_t interval = 3, std::string_view separator = ",");
    // Cut to so many characters, the ellipsis among them.
    static std::string toAbbrString(std::string_view text, std::size_t maxCount, std::string_view ellipsis = "…");
    // The same, but the ellipsis stands behind so many characters.
    static std::string toShortString(std::string_view text, std::size_t maxCount, std::string_view ellipsis);
    // Filled up to so many characters, in front or behind.
    static std::string toFilledString(std::string text, std::size_t length, std::string_view fill = " ",
                                      bool before = true);

    static std::string removeReturn(std::string text);  // and tabs and form feeds
    static std::string removeHeadSpace(std::string_view text);
    static std::string removeTailSpace(std::string_view text);

    // Where the pattern matches, in bytes. The callback gets the number of each match and its text.
    using FindCallback = std::function<void(std::size_t index, const std::string& match)>;
    static std::vector<std::size_t> find(const std::string& source, const std::regex& pattern, bool isGlobal = true,
                                         const FindCallback& callback = {});
};
