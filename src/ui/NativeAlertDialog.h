#pragma once

#include <functional>
#include <string>

#include "platform/window/AlertDialogs.h"
#include "ui/NativeDialogEvent.h"

// The system's own dialogs, for what has to be said before anything of the game is loaded or when it can't go on.
class NativeAlertDialog {
public:
    using Handler = std::function<void(const NativeDialogEvent&)>;
    using Function = std::function<void()>;

    NativeAlertDialog() = delete;

    // An empty cancel label reads "閉じる". The owner is the one of the functions.
    static void show(Owner& owner, AlertDialog dialog, Handler handler = {});
    static void showYesNoDialog(Owner& owner, std::string title, std::string message, Function yesHandler,
                                Function noHandler = {});  // no is also a dismissal
    static void showYesNoDialogCustomMessage(Owner& owner, std::string yesString, std::string noString,
                                             std::string title, std::string message, Function yesHandler,
                                             Function noHandler = {});

    // Opens again whenever it is closed: the game must not go on.
    static void showNeverCloseDialog(std::string title, std::string message, std::string label = "OK",
                                     Function onResult = {});
    static void showApplicationErrorDialog();
    static std::string storePage();                                 // of the game
    static void showApplicationUpdateDialog(std::string url = {});  // without a usable address it leads to the store

    static void showApplicationCloseDialog(Owner& owner);
};
