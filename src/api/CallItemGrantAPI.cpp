/*
 * Runs one grant at a time: run raises _isRunning and the loading overlay, asks ItemAPI, and takes
 * both back before it tells the result. closeWhenGranted uses that result to close the window and
 * answer its opener, while start lets a window that is still there show the change. ItemAPI owns
 * the call, so the answer is handled even after the window has gone.
 */
#include "api/CallItemGrantAPI.h"

#include <utility>

#include "api/CallAPI.h"
#include "api/ItemAPI.h"
#include "api/UserAPI.h"
#include "platform/flow/Clock.h"
#include "ui/Loading.h"
#include "ui/NativeErrorDialog.h"

namespace {

// What the opener of a window hears once it has closed and the purchase was granted, whichever comes first.
class Answer : public Owner {
public:
    Answer(OnResult opener, std::any bought) : opener(std::move(opener)), _bought(std::move(bought)) {}

    void oneIsDone() {
        // The flag is set before the opener runs, so the second of the two reports finds it true
        // and is dropped.
        if (std::exchange(_isOneDone, true)) opener(true, _bought);
    }

    const OnResult opener;

private:
    std::any _bought;
    bool _isOneDone = false;
};

void perform(void (*step)()) {
    if (step) step();
}

}  // namespace

void CallItemGrantAPI::closeWhenGranted(BaseWindow& window, const Purchase& purchase, std::any result) {
    if (_isRunning) return;
    const auto answer = std::make_shared<Answer>(window.onResult, std::move(result));
    window.onResult = OnResult(*answer, [answer] { answer->oneIsDone(); });
    run(purchase, [window = Ref(window), answer](bool isGranted) {
        if (isGranted) {
            answer->oneIsDone();
            if (window) window->requireClosing(true);
        } else if (window) {
            // The window stays after a refusal and gets its first listener back, so its later
            // closing is reported as if no purchase had been tried.
            window->onResult = answer->opener;
        } else {
            answer->opener(false);
        }
    });
}

void CallItemGrantAPI::start(BaseWindow& window, const Purchase& purchase, std::function<void()> showGranted) {
    if (_isRunning) return;
    run(purchase, [window = Ref(window), showGranted = std::move(showGranted)](bool isGranted) {
        if (isGranted && window && showGranted) showGranted();
    });
}

void CallItemGrantAPI::run(const Purchase& purchase, std::function<void(bool isGranted)> ended) {
    _isRunning = true;
    Loading::instance().show();
    perform(purchase.onRequest);
    const auto grant = [purchase](ItemAPI& items) { items.grantItem(purchase.itemId, purchase.checkPointId); };
    const auto answered = [purchase, ended = std::move(ended)](const CallAPI& call) {
        // Lowered before the functions below are called, so that one of them can start the next
        // purchase.
        _isRunning = false;
        Loading::instance().hide();
        if (call.isCompleted()) {
            UserAPI::getInstance().updateLatestPurchaseTime(Clock::instance().sinceEpoch());
        } else {
            NativeErrorDialog::showServerError(ItemAPI::getInstance());
        }
        perform(call.isCompleted() ? purchase.onGranted : purchase.onRefused);
        ended(call.isCompleted());
    };
    CallAPI::start(ItemAPI::getInstance(), ItemAPI::getInstance(), grant, answered);
}
