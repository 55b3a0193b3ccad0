/*
 * Builds one string out of mixed parts: join() folds over its arguments from left to right, and
 * the type of each picks the append() that adds it.
 */
#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

namespace StringBuilder {

using Lines = std::vector<std::string>;

inline void append(std::string& text, std::string_view part) { text += part; }
inline void append(std::string& text, std::integral auto number) { text += std::to_string(number); }
// The cast cuts the fraction off instead of rounding, so 1234.9 becomes "1234".
inline void append(std::string& text, std::floating_point auto number) {
    text += std::to_string(static_cast<long long>(number));
}

// Texts and whole numbers, one behind the other.
template <class... Parts>
std::string join(const Parts&... parts) {
    std::string text;
    (append(text, parts), ...);
    return text;
}

}  // namespace StringBuilder
