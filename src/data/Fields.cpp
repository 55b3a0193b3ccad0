/*
 * Reads single values out of a JSON object for the records, so that a missing key gives a default
 * instead of an error. The readers for one value all go through `find`, which picks the key, and
 * differ only in how they convert what it returns.
 */
#include "data/Fields.h"

#include <algorithm>

namespace fields {

namespace {

// The order of the keys is their priority. The pointer leads into `object`, so it must be used
// while that lives.
const Json* find(const Json& object, Keys keys) {
    for (const std::string_view key : keys) {
        if (object.contains(key)) return &object[key];
    }
    return nullptr;
}

}  // namespace

int number(const Json& object, Keys keys, int otherwise) {
    const Json* const value = find(object, keys);
    return value ? value->toInt() : otherwise;
}

int count(const Json& object, Keys keys, int most) {
    const Json* const value = find(object, keys);
    const double told = value ? value->toNumber() : 0;
    // The limit is applied while the value is still a double, as converting one that an int can't
    // hold is undefined.
    return told > 0 ? static_cast<int>(std::min<double>(told, most)) : 0;  // also for what is no number
}

std::int64_t time(const Json& object, Keys keys, std::int64_t otherwise) {
    const Json* const value = find(object, keys);
    return value ? value->toInt64() : otherwise;
}

std::string text(const Json& object, Keys keys, std::string_view otherwise) {
    const Json* const value = find(object, keys);
    return value ? value->toText() : std::string(otherwise);
}

bool flag(const Json& object, Keys keys) {
    const Json* const value = find(object, keys);
    return value && value->toNumber() > 0;
}

std::vector<std::string> split(std::string_view text) {
    std::vector<std::string> parts;
    while (!text.empty()) {
        const std::size_t end = std::min(text.find(','), text.size());
        parts.emplace_back(text.substr(0, end));
        // A comma at the very end leaves nothing for another round, so its empty part is added
        // here: "a," gives "a" and "".
        if (end + 1 == text.size()) parts.emplace_back();
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return parts;
}

}  // namespace fields
