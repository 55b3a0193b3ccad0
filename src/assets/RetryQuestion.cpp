/*
 * Tells the player that the server failed and reports through the callback whether to try again:
 * true for another try, false for giving up. The desktop shows the error in the loading texts and
 * answers by timer, other devices ask with native dialogs.
 */
#include "assets/RetryQuestion.h"

#include "data/DeviceInfo.h"
#include "media/texts/SystemDialogs.h"
#include "platform/motion/Tween.h"
#include "ui/IRootView.h"
#include "ui/Loading.h"
#include "ui/NativeErrorDialog.h"

namespace {

constexpr double BEFORE_RETRY = 3, BEFORE_GIVING_UP = 1;  // seconds

}  // namespace

void retryQuestion::ask(Owner& owner, bool isCancelable, std::function<void(bool)> answered) {
    if (DeviceInfo::isDeskTop()) {
        IRootView::instance().changeLoadingMessage(StringBuilder::serverErrorTitle());
        Loading::instance().setText(StringBuilder::serverErrorTitle());
        // The function returns before the answer is there, so the callback is captured by copy.
        // Where giving up is allowed, false follows after 1 second, otherwise true after 3.
        tween::delayedCall(owner, isCancelable ? BEFORE_GIVING_UP : BEFORE_RETRY, [=] { answered(!isCancelable); });
    } else if (isCancelable) {
        NativeAlertDialog::showYesNoDialog(
            owner, StringBuilder::serverErrorTitle(), StringBuilder::serverErrorRetryMessage(), [=] { answered(true); },
            [=] { answered(false); });
    } else {
        // Whatever event closes this dialog, the answer is to try again.
        NativeErrorDialog::showServerError(owner, [=](const NativeDialogEvent&) { answered(true); });
    }
}
