/*
 * Collects failed look-ups in the order they first occur and prints each to stderr once, until
 * forget empties the list and lets the same entry be reported again.
 */
#include "platform/drawing/MissingContent.h"

#include <algorithm>
#include <cstdio>

namespace {

std::vector<std::string> entries;

}  // namespace

void missingContent::note(std::string_view kind, std::string_view name) {
    const std::string entry = std::string(kind) + " " + std::string(name);
    // Kind and name are compared together, so a font and a picture of the same name are two
    // entries.
    if (std::ranges::find(entries, entry) != entries.end()) return;
    entries.push_back(entry);
    std::fprintf(stderr, "missing: %s\n", entry.c_str());
}

const std::vector<std::string>& missingContent::all() {
    return entries;
}

void missingContent::forget() {
    entries.clear();
}
