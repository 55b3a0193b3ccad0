#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/MessageAPI.h"
#include "media/StringBuilder.h"
#include "ui/WindowManager.h"

CommandPtr ApiUtil::sendCoin(const std::string& userId, WindowManager& windows, bool execute,
                             std::function<void()> success, std::function<void()> failed) {
    // Whoever has asked for it goes on at once.
    return CommandUtil::serial(execute, windows, [=, &windows] {
        const auto call = std::make_shared<CallAPI>(MessageAPI::getInstance(),
                                                    [userId] { MessageAPI::getInstance().sendLife(userId); });
        CommandUtil::serial(true, windows, call, [=, &windows] {
            const auto& told = call->isCompleted() ? success : failed;
            if (told) told();
            if (call->isCompleted()) return windows.showSendCoinSentWindow();
            windows.showErrorDialog(StringBuilder::sendCoinError());
        });
    });
}
