#include "social/Presents.h"

#include <memory>

#include "api/CallAPI.h"
#include "api/MessageAPI.h"
#include "ui/Loading.h"

namespace {

// Where a window stays behind until the answer, the player has to know why. It ends once he closes that window.
std::function<void()> explainDarkness(WindowManager& windows) {
    if (!windows.wait) return [] {};
    const auto wait = std::make_shared<Loading::Wait>();
    wait->begin(true);
    const auto end = [wait] { wait->end(); };
    windows.hearFirst({WindowManager::CLOSE}, windows, [end](const Event&) { end(); });
    return end;
}

}  // namespace

void presents::send(WindowManager& windows, Send send, ShowSent showSent, std::string failure) {
    const auto answered = [&windows, showSent, failure = std::move(failure),
                           endDarkness = explainDarkness(windows)](const CallAPI& call) {
        endDarkness();
        windows.whenNotPlaying(windows, [&windows, showSent, failure, isSent = call.isCompleted()] {
            isSent ? (windows.*showSent)({}) : windows.showErrorDialog(failure);
        });
    };
    CallAPI::start(windows, MessageAPI::getInstance(), std::move(send), answered);
}
