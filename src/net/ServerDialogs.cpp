/*
 * Shows the dialogs for maintenance, an update, database errors and failed requests, and guards
 * against repeats where that matters. The maintenance dialog can return after it was closed, while
 * those for its end, the update and the database appear once in a run. One static object holds the
 * maintenance state.
 */
#include "net/ServerDialogs.h"

#include <utility>

#include "data/GameAPIErrorEvent.h"
#include "data/SelfStatus.h"
#include "data/tables/ARDatabase.h"
#include "media/texts/SystemDialogs.h"
#include "net/ServerTime.h"
#include "ui/NativeErrorDialog.h"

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

void Maintenance::show() {
    // While the dialog is open a new message is only stored; it shows when the dialog next opens.
    if (isOpen) return;
    isOpen = true;
    NativeAlertDialog::show(*this,
                            {.title = StringBuilder::maintenanceTitle(), .message = message, .cancelLabel = "再試行"},
                            [this](const NativeDialogEvent&) { askAgain(); });
}

// The answer shows whether it is over: as any answer, it brings up this dialog or the one that ends the game.
void Maintenance::askAgain() {
    // Cleared before the question, or show() would do nothing when the answer is maintenance
    // again.
    isOpen = false;
    SelfStatus::getInstance().addEventListener(GameAPIErrorEvent::ERROR, *this, &Maintenance::askingFailed);
    serverTime::getServerTime();
}

void Maintenance::askingFailed() {
    SelfStatus::getInstance().removeEventListener(GameAPIErrorEvent::ERROR, *this, &Maintenance::askingFailed);
    // If the answer itself has opened the dialog by now, `isOpen` makes this call do nothing.
    show();
}

}  // namespace

void showMaintenance(const std::string& message) {
    // Nothing sets this back, so isMaintenanceSeen() stays true for the rest of the run.
    maintenance().isSeen = true;
    maintenance().message = message;
    maintenance().show();
}

bool isMaintenanceSeen() {
    return maintenance().isSeen;
}

void showMaintenanceEnd() {
    if (std::exchange(maintenance().isOver, true)) return;
    NativeAlertDialog::showNeverCloseDialog(StringBuilder::maintenanceFinishTitle(),
                                            StringBuilder::errorApplicationFailedMessage());
}

void showUpdate() {
    static bool isShown = false;
    if (std::exchange(isShown, true)) return;
    NativeAlertDialog::showApplicationUpdateDialog();
}

void showDatabaseError() {
    // Stands before the guard, so it happens at each call, though the dialog shows only once.
    ARDatabase::instance().keepNoMore();
    static bool isShown = false;
    if (std::exchange(isShown, true)) return;
    // The maintenance object serves as owner because it is static and outlives the dialog.
    NativeErrorDialog::show(maintenance(), StringBuilder::databaseErrorTitle(), StringBuilder::databaseFullMessage(),
                            {}, true);
}

void showFailure(Owner& owner, std::function<void()> tryAgain) {
    NativeErrorDialog::showServerError(owner,
                                       [tryAgain = std::move(tryAgain)](const NativeDialogEvent&) { tryAgain(); });
}

}  // namespace serverDialogs
