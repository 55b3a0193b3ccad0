/*
 * Shows an error with a single OK button by way of `NativeAlertDialog` and can end the program
 * afterwards.
 */
#include "ui/NativeErrorDialog.h"

#include <cstdlib>
#include <utility>

#include "media/texts/SystemDialogs.h"
#include "platform/flow/RunLoop.h"

void NativeErrorDialog::show(Owner& owner, std::string title, std::string message, NativeAlertDialog::Handler handler,
                             bool exitApplication) {
    NativeAlertDialog::show(owner, {.title = std::move(title), .message = std::move(message), .cancelLabel = "OK"},
                            [handler = std::move(handler), exitApplication](const NativeDialogEvent& event) {
                                // The handler goes first, so that it can still act before the exit
                                // is requested. Being dismissed without the button leads here as
                                // well, so it doesn't avoid the exit.
                                if (handler) handler(event);
                                if (exitApplication) RunLoop::instance().exit(EXIT_FAILURE);
                            });
}

void NativeErrorDialog::showServerError(Owner& owner, NativeAlertDialog::Handler handler) {
    show(owner, StringBuilder::serverErrorTitle(), StringBuilder::serverErrorMessage(), std::move(handler));
}
