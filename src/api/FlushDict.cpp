/*
 * One map for the whole run holds the values, and a later `add` under the same key replaces one
 * not yet taken.
 */
#include "api/FlushDict.h"

#include <map>

namespace {

std::map<std::string, std::any>& values() {
    static std::map<std::string, std::any> all;
    return all;
}

}  // namespace

void FlushDict::add(std::string key, std::any value) {
    values().insert_or_assign(std::move(key), std::move(value));
}

std::any FlushDict::flush(const std::string& key) {
    // Extracting removes the entry, so a second flush of the key gives an empty any.
    const auto taken = values().extract(key);
    return taken.empty() ? std::any() : taken.mapped();
}
