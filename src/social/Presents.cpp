#include "social/Presents.h"

#include "api/CallAPI.h"
#include "api/MessageAPI.h"

void presents::send(WindowManager& windows, Send send, ShowSent showSent, std::string failure) {
    const auto answered = [&windows, showSent, failure = std::move(failure)](const CallAPI& call) {
        windows.whenNotPlaying(windows, [&windows, showSent, failure, isSent = call.isCompleted()] {
            isSent ? (windows.*showSent)({}) : windows.showErrorDialog(failure);
        });
    };
    MessageAPI& api = MessageAPI::getInstance();
    // Where a window stays behind until the answer, the player has to know why.
    windows.wait ? CallAPI::loadingStep(windows, true, api, std::move(send), answered)->execute()
                 : CallAPI::start(windows, api, std::move(send), answered);
}
