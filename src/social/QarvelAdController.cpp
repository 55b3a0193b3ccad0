/*
 * Passes requests for popups and offerwalls on to the platform's Advertising service, and shows an
 * advertisement once its arrival is reported. The constructor registers the controller as the
 * listener, so initialize() has to run before any arrival can reach it.
 */
#include "social/QarvelAdController.h"

QarvelAdController& QarvelAdController::initialize() {
    static QarvelAdController controller;
    return controller;
}

void QarvelAdController::loadPopup(std::string_view frameId, std::string_view extra) {
    Advertising::instance().load(Advertising::POPUP, frameId, extra);
}

void QarvelAdController::loadOfferwall(std::string_view frameId, std::string_view extra) {
    Advertising::instance().load(Advertising::OFFERWALL, frameId, extra);
}

void QarvelAdController::sendCustomEvent(std::string_view eventId) {
    if (!eventId.empty()) Advertising::instance().sendCustomEvent(eventId);
}

void QarvelAdController::onReceiveAd(std::string_view adType) {
    if (adType == Advertising::POPUP || adType == Advertising::OFFERWALL) Advertising::instance().show(adType);
}
