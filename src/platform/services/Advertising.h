#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/flow/Owner.h"

// The platform's advertisements. There are none here: whoever asks for one hears nothing, as on a phone without any. Only
// the wall of offers has a button of its own, so it says that there is none.
class Advertising {
public:
    static constexpr std::string_view POPUP = "PopupDialog", OFFERWALL = "Offerwall";

    struct Listener : Owner {
        virtual void onReceiveAd(std::string_view adType) = 0;
    };

    static Advertising& instance();

    void setListener(Listener& listener) { _listener = listener; }

    void load(std::string_view adType, std::string_view frameId, std::string_view extra);
    void show(std::string_view adType);              // one that was received
    void sendCustomEvent(std::string_view eventId);  // nobody waits for its outcome

    // For tests.
    void receive(std::string_view adType);
    std::vector<std::string> loaded, shown, events;

private:
    Ref<Listener> _listener;
};
