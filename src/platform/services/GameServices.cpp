/*
 * Answers each call on a later turn, with the wanted callback when error is empty and with onError
 * otherwise.
 */
#include "platform/services/GameServices.h"

#include "platform/flow/RunLoop.h"

GameServices& GameServices::instance() {
    static GameServices services;
    return services;
}

void GameServices::answer(void (Listener::*opened)()) {
    if (!_listener) return;
    RunLoop::instance().later(*_listener, [&listener = *_listener, opened, code = error] {
        code.empty() ? (listener.*opened)() : listener.onError(code);
    });
}

void GameServices::connect() {
    // Changes at once, so isConnected() is already true before onConnected arrives.
    _isConnected = error.empty();
    answer(&Listener::onConnected);
}

void GameServices::openAchievements() {
    answer(&Listener::requestAchievements);
}
