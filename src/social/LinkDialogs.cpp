/*
 * Puts every message of a linking attempt in one of two places: a game window when begin was given
 * a window manager, a system dialog when it was given null. Callbacks are tied to the Owner in
 * _link, which begin replaces, so begin has to come before the messages of a new attempt.
 */
#include "social/LinkDialogs.h"

#include "ui/NativeErrorDialog.h"
#include "ui/WindowManager.h"

void LinkDialogs::begin(WindowManager* windows) {
    _windows = windows;
    _link = make<Owner>();
}

void LinkDialogs::showLoading() {
    // Without a window manager, or during a play, the overlay is not started.
    if (_windows && !_windows->isPlaying()) _wait.begin();
}

// The player may have gone on to a play meanwhile.
void LinkDialogs::open(std::function<void(WindowManager&)> window) {
    // Dereferences _windows, so callers test it first and take the system dialog when it is null.
    _windows->whenNotPlaying(*_link, [windows = _windows, window = std::move(window)] { window(*windows); });
}

void LinkDialogs::tell(const std::string& title, const std::string& message, Function then) {
    hideLoading();
    const OnResult closed(*_link, then);
    if (_windows) return open([=](WindowManager& windows) { windows.showMessageReceivedWindow(message, closed); });
    NativeAlertDialog::show(*_link, {.title = title, .message = message},
                            [then = std::move(then)](const NativeDialogEvent&) { then(); });
}

void LinkDialogs::fail(const std::string& title, const std::string& message, Function then) {
    hideLoading();
    const OnResult closed(*_link, then);
    if (_windows) return open([=](WindowManager& windows) { windows.showErrorDialog(message, closed); });
    NativeErrorDialog::show(*_link, title, message, [then = std::move(then)](const NativeDialogEvent&) { then(); });
}

void LinkDialogs::ask(const std::string& title, const std::string& message, std::function<void(bool isYes)> answered) {
    hideLoading();
    const OnResult closed(*_link, answered);
    if (_windows) {
        return open([=](WindowManager& windows) { windows.showSNSConnectCancelConfirmWindow(message, closed); });
    }
    // Both buttons end in the same callback: true for yes, false for no.
    NativeAlertDialog::showYesNoDialog(
        *_link, title, message, [answered] { answered(true); }, [answered] { answered(false); });
}
