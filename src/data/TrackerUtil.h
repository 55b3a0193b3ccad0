#pragma once

#include <string_view>

// What statistics would like to know. There is no such service on the desktop, so nothing is collected or sent.
namespace TrackerUtil {
inline void sendWindowInitializeEvent([[maybe_unused]] std::string_view windowId) {}
}
