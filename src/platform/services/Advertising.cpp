/*
 * Notes what the game asks of the advertisements, and lets a test play the arrival of one through
 * receive().
 */
#include "platform/services/Advertising.h"

#include "platform/flow/RunLoop.h"
#include "platform/services/PlatformScreens.h"

Advertising& Advertising::instance() {
    static Advertising advertising;
    return advertising;
}

void Advertising::load(std::string_view adType, std::string_view, std::string_view) {
    loaded.emplace_back(adType);
    if (adType == OFFERWALL) PlatformScreens::instance().open(PlatformScreen::OFFER_WALL);
}

void Advertising::show(std::string_view adType) {
    shown.emplace_back(adType);
}

void Advertising::sendCustomEvent(std::string_view eventId) {
    events.emplace_back(eventId);
}

void Advertising::receive(std::string_view adType) {
    if (!_listener) return;
    // The type is copied, since the caller's text may be gone by the later turn. Without a
    // listener nothing is queued.
    RunLoop::instance().later(*_listener, [this, type = std::string(adType)] { _listener->onReceiveAd(type); });
}
