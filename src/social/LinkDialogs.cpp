#include "social/LinkDialogs.h"

#include "ui/Loading.h"
#include "ui/NativeErrorDialog.h"
#include "ui/WindowManager.h"

void LinkDialogs::begin(WindowManager* windows) {
    _windows = windows;
}

void LinkDialogs::showLoading() const {
    if (_windows) Loading::instance().show();
}

void LinkDialogs::hideLoading() const {
    if (_windows) Loading::instance().hide();
}

void LinkDialogs::tell(const std::string& title, const std::string& message, Function then) {
    hideLoading();
    if (_windows) return _windows->showMessageReceivedWindow(message, {*this, std::move(then)});
    NativeAlertDialog::show(*this, {.title = title, .message = message},
                            [then = std::move(then)](const NativeDialogEvent&) { then(); });
}

void LinkDialogs::fail(const std::string& title, const std::string& message, Function then) {
    hideLoading();
    if (_windows) return _windows->showErrorDialog(message, {*this, std::move(then)});
    NativeErrorDialog::show(*this, title, message, [then = std::move(then)](const NativeDialogEvent&) { then(); });
}

void LinkDialogs::ask(const std::string& title, const std::string& message, std::function<void(bool isYes)> answered) {
    hideLoading();
    if (_windows) return _windows->showSNSConnectCancelConfirmWindow(message, {*this, std::move(answered)});
    NativeAlertDialog::showYesNoDialog(
        *this, title, message, [answered] { answered(true); }, [answered] { answered(false); });
}
