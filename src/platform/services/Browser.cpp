#include "platform/services/Browser.h"

#include <SDL_misc.h>

#include <algorithm>
#include <array>
#include <string_view>

namespace {

constexpr std::array<std::string_view, 3> KINDS{"http://", "https://", "market://"};

}  // namespace

Browser& Browser::instance() {
    static Browser browser;
    return browser;
}

bool Browser::open(const std::string& address) {
    if (std::ranges::none_of(KINDS, [&](std::string_view kind) { return address.starts_with(kind); })) return false;
    if (isSilent) {
        opened.push_back(address);
        return true;
    }
    return SDL_OpenURL(address.c_str()) == 0;
}
