#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/MessageAPI.h"
#include "devkit/CommandUtil.h"
#include "media/StringBuilder.h"
#include "ui/WindowManager.h"

CommandPtr ApiUtil::sendCoin(const std::string& userId, WindowManager& windows, bool execute,
                             std::function<void()> success, std::function<void()> failed) {
    // Whoever has asked for it goes on at once.
    return CommandUtil::serial(execute, windows, [=, &windows] {
        const auto send = [userId](MessageAPI& api) { api.sendLife(userId); };
        CallAPI::start(windows, MessageAPI::getInstance(), send, [=, &windows](const CallAPI& call) {
            const auto& told = call.isCompleted() ? success : failed;
            if (told) told();
            if (call.isCompleted()) return windows.showSendCoinSentWindow();
            windows.showErrorDialog(StringBuilder::sendCoinError());
        });
    });
}
