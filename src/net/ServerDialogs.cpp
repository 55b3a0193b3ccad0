#include "net/ServerDialogs.h"

#include <utility>

#include "data/GameAPIErrorEvent.h"
#include "data/Param.h"
#include "data/SelfStatus.h"
#include "media/texts/SystemDialogs.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Browser.h"
#include "platform/window/AlertDialogs.h"

namespace serverDialogs {

namespace {

struct Maintenance : Owner {
    bool isSeen = false;
    bool isOpen = false;
    bool isOver = false;
    std::string message;

    void show();
    void askAgain();
    void askingFailed();
};

Maintenance& maintenance() {
    static Maintenance maintenance;
    return maintenance;
}

void neverClose(const AlertDialog& dialog, std::function<void()> closed = {}) {
    AlertDialogs::instance().show(maintenance(), dialog, [dialog, closed](const AlertAnswer&) {
        if (closed) closed();
        neverClose(dialog, closed);
    });
}

void Maintenance::show() {
    if (isOpen) return;
    isOpen = true;
    AlertDialogs::instance().show(
        *this, {.title = StringBuilder::maintenanceTitle(), .message = message, .cancelLabel = "再試行"},
        [this](const AlertAnswer&) { askAgain(); });
}

// The answer shows whether it is over: as any answer, it brings up this dialog or the one that ends the game.
void Maintenance::askAgain() {
    isOpen = false;
    SelfStatus::getInstance().addEventListener(GameAPIErrorEvent::ERROR, *this, &Maintenance::askingFailed);
    SelfStatus::getInstance().getServerTime();
}

void Maintenance::askingFailed() {
    SelfStatus::getInstance().removeEventListener(GameAPIErrorEvent::ERROR, *this, &Maintenance::askingFailed);
    show();
}

}  // namespace

void showMaintenance(const std::string& message) {
    maintenance().isSeen = true;
    maintenance().message = message;
    maintenance().show();
}

bool isMaintenanceSeen() {
    return maintenance().isSeen;
}

void showMaintenanceEnd() {
    if (std::exchange(maintenance().isOver, true)) return;
    neverClose({.title = StringBuilder::maintenanceFinishTitle(),
                .message = StringBuilder::errorApplicationFailedMessage(),
                .cancelLabel = "OK"});
}

void showUpdate() {
    static bool isShown = false;
    if (std::exchange(isShown, true)) return;
    neverClose({.title = StringBuilder::applicationUpdateTitle(),
                .message = StringBuilder::applicationUpdateMessage(),
                .cancelLabel = "OK"},
               [] { Browser::instance().open(Param::APP_URL_ANDROID()); });
}

void showDatabaseError() {
    AlertDialogs::instance().show(maintenance(),
                                  {.title = StringBuilder::databaseErrorTitle(),
                                   .message = StringBuilder::databaseErrorMessage(),
                                   .cancelLabel = "OK"},
                                  [](const AlertAnswer&) { RunLoop::instance().exit(1); });
}

void showFailure(Owner& owner, std::function<void()> tryAgain) {
    AlertDialogs::instance().show(owner,
                                  {.title = StringBuilder::serverErrorTitle(),
                                   .message = StringBuilder::serverErrorMessage(),
                                   .cancelLabel = "OK"},
                                  [tryAgain = std::move(tryAgain)](const AlertAnswer&) { tryAgain(); });
}

}  // namespace serverDialogs
