#include "platform/drawing/MissingContent.h"

#include <algorithm>
#include <cstdio>

void MissingContent::note(std::string_view kind, std::string_view name) {
    const std::string entry = std::string(kind) + " " + std::string(name);
    if (std::ranges::find(_all, entry) != _all.end()) return;
    _all.push_back(entry);
    std::fprintf(stderr, "missing: %s\n", entry.c_str());
}
