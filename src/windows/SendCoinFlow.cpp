/*
 * Sends a coin, which the API calls a life, through the shared present flow with its own window
 * and error text.
 */
#include "api/ApiUtil.h"
#include "api/MessageAPI.h"
#include "media/StringBuilder.h"
#include "social/Presents.h"

void ApiUtil::sendCoin(const std::string& userId, WindowManager& windows) {
    presents::send(
        windows, [userId](MessageAPI& api) { api.sendLife(userId); }, &WindowManager::showSendCoinSentWindow,
        StringBuilder::sendCoinError());
}
