#pragma once

#include <functional>
#include <string_view>

#include "net/ISNSConnectionObserver.h"
#include "platform/flow/Owner.h"

// Asks the player what to do when his account was linked with another network on another device. On the desktop, which
// has no networks to link with, there is nothing to ask.
class SNSConnectionObserver : public ISNSConnectionObserver, public Owner {
public:
    static constexpr std::string_view STATE_NONE = "NONE";

    static SNSConnectionObserver& instance();

    std::string_view state() const { return STATE_NONE; }

    void ready() {}                     // from now on the map may ask by itself
    void operationAfterConnection() {}  // after the player has linked a network

    void showDialog(Owner& owner, std::function<void()> continuation);  // goes on once the player has answered

private:
    SNSConnectionObserver() { becomeInstance(); }
};
