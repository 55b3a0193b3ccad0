/*
 * Builds the game's questions and notices on the system's alert dialogs. The variants end in
 * `show`, which numbers the dialog, fills in the cancel label and turns the system's answer into a
 * `NativeDialogEvent`. The yes/no dialogs pick a function by the button's index, and the never
 * closing ones open themselves again from their own handler.
 */
#include "ui/NativeAlertDialog.h"

#include <utility>

#include "data/DeviceInfo.h"
#include "data/Param.h"
#include "media/texts/SystemDialogs.h"
#include "platform/data/Numbers.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Browser.h"

namespace {

// Of the dialogs that belong to the whole game.
Owner& application() {
    // Lives until the program ends, so a dialog shown for it isn't silenced when a scene or view
    // goes.
    static Owner owner;
    return owner;
}

// An empty address isn't tried at all; that and one the browser refuses both lead to the store
// page.
void openStore(const std::string& address) {
    const bool isOpened = !address.empty() && Browser::instance().open(address);
    if (!isOpened) Browser::instance().open(NativeAlertDialog::storePage());
}

}  // namespace

std::string NativeAlertDialog::storePage() {
    return DeviceInfo::platform() == DeviceInfo::IOS ? Param::APP_URL_IOS() : Param::APP_URL_ANDROID();
}

void NativeAlertDialog::show(Owner& owner, AlertDialog dialog, Handler handler) {
    static int nextId = 0;
    // Replaces an id the caller has set: the dialogs get 0, 1, 2 and so on.
    dialog.id = nextId++;
    if (dialog.cancelLabel.empty()) dialog.cancelLabel = StringBuilder::close();
    AlertDialogs::instance().show(owner, std::move(dialog), [handler = std::move(handler)](const AlertAnswer& answer) {
        // No button gives canceled and -1; button 1 gives not canceled and 1.
        if (handler) handler({answer.id, !answer.button, answer.button ? toInt(*answer.button) : -1});
    });
}

void NativeAlertDialog::showYesNoDialog(Owner& owner, std::string title, std::string message, Function yesHandler,
                                        Function noHandler) {
    showYesNoDialogCustomMessage(owner, "はい", "いいえ", std::move(title), std::move(message), std::move(yesHandler),
                                 std::move(noHandler));
}

void NativeAlertDialog::showYesNoDialogCustomMessage(Owner& owner, std::string yesString, std::string noString,
                                                     std::string title, std::string message, Function yesHandler,
                                                     Function noHandler) {
    show(owner,
         {.title = std::move(title),
          .message = std::move(message),
          .cancelLabel = std::move(noString),
          .otherLabels = {std::move(yesString)}},
         [yesHandler = std::move(yesHandler), noHandler = std::move(noHandler)](const NativeDialogEvent& event) {
             // Yes is the first of the other labels and so has index 1. Both 0, the no button, and
             // -1, a dismissal, count as no.
             const Function& handler = event.selectedIndex == 1 ? yesHandler : noHandler;
             if (handler) handler();
         });
}

void NativeAlertDialog::showNeverCloseDialog(std::string title, std::string message, std::string label,
                                             Function onResult) {
    // The texts are copied, not moved, because the handler needs them again for the next opening.
    // `onResult` runs before that, on every closing.
    show(application(), {.title = title, .message = message, .cancelLabel = label}, [=](const NativeDialogEvent&) {
        if (onResult) onResult();
        showNeverCloseDialog(title, message, label, onResult);
    });
}

void NativeAlertDialog::showApplicationErrorDialog() {
    showNeverCloseDialog(StringBuilder::errorApplicationFailedTitle(), StringBuilder::errorApplicationFailedMessage());
}

void NativeAlertDialog::showApplicationUpdateDialog(std::string url) {
    showNeverCloseDialog(StringBuilder::applicationUpdateTitle(), StringBuilder::applicationUpdateMessage(), "OK",
                         [url = std::move(url)] { openStore(url); });
}

void NativeAlertDialog::showApplicationCloseDialog(Owner& owner) {
    showYesNoDialog(owner, StringBuilder::applicationCloseDialogTitle(), StringBuilder::applicationCloseDialogMessage(),
                    [] { RunLoop::instance().exit(); });
}
