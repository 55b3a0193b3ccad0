#pragma once

#include <string_view>

#include "platform/services/Advertising.h"

// Asks the platform for advertisements, and shows what has arrived.
class QarvelAdController : public Advertising::Listener {
public:
    static QarvelAdController& initialize();  // the only one, made by the first call

    void loadPopup(std::string_view frameId, std::string_view extra = {});
    void loadOfferwall(std::string_view frameId, std::string_view extra = {});
    void sendCustomEvent(std::string_view eventId);

private:
    QarvelAdController() { Advertising::instance().setListener(*this); }

    void onReceiveAd(std::string_view adType) override;
};
