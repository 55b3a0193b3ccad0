#pragma once

#include <string>

#include "ui/NativeAlertDialog.h"

// Says with one button that something failed, perhaps so badly that the game ends with it.
class NativeErrorDialog {
public:
    NativeErrorDialog() = delete;

    static void show(Owner& owner, std::string title, std::string message, NativeAlertDialog::Handler handler = {},
                     bool exitApplication = false);
    static void showServerError(Owner& owner, NativeAlertDialog::Handler handler = {});
};
