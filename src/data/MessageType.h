#pragma once

#include <string_view>

// The kinds of messages in the inbox.
struct MessageType {
    static constexpr std::string_view LIFE_REQUEST = "R";
    static constexpr std::string_view LIFE_REQUEST_REPLY = "E";
    static constexpr std::string_view LIFE_PRESENT = "S";
    static constexpr std::string_view LIFE_OKAESHI = "O";  // a gift in return
    static constexpr std::string_view UNLOCK = "U";        // asks for help with a checkpoint
    static constexpr std::string_view UNLOCK_REPLY = "C";
    static constexpr std::string_view MANAGER = "M";
};
