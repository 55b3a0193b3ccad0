/*
 * Provides two small menu windows on a common base, which draws the title and the scene, places
 * wide buttons by row and holds the backup question. Each subclass runs the base's _onInit and
 * then fills its rows: one has the backup first and, depending on a flag of UpdateAPI, an account
 * upgrade below it, the other an inquiry first and the backup second. The upgrade fetches the
 * player's profile before it opens a platform screen that depends on his grade.
 */
#include "api/ApiUtil.h"
#include "api/UpdateAPI.h"
#include "media/texts/SystemDialogs.h"
#include "platform/services/PlatformProfile.h"
#include "platform/services/PlatformScreens.h"
#include "platform/window/TouchInput.h"
#include "ui/BaseWindow.h"
#include "ui/Loading.h"
#include "ui/NativeAlertDialog.h"
#include "ui/NativeErrorDialog.h"
#include "ui/WindowManager.h"

namespace {

// Row n lies at 260 + 130 * n, so row 0 is at 260 and row 1 at 390. The scene gets 260 + 1.4 * 130
// = 442.
constexpr double FIRST_BUTTON_Y = 260, BUTTON_ROW = 130;

// What both have: a title and one way to copy the progress anew between device and server. Their pictures are those of the
// settings window below.
class BackupWindow : public BaseWindow {
protected:
    BackupWindow(WindowManager& manager, std::string_view windowId, std::string_view title)
        : BaseWindow(manager, windowId, WindowType::MENU), _title(title) {}

    void _onInit() override {
        setWindowSize(WindowSize::SMALL);
        loadAtlas("WindowSetting");
        addStaticImage(_title, localCenterX(), titleY());
        addScene("window_setting_root_scene", FIRST_BUTTON_Y + 1.4 * BUTTON_ROW);
        Loading::instance().hide();
    }

    void addWideButton(std::string_view label, int row, Handler onTap) {
        addLabelBalloonButton(WindowButtonType::MEDIUM_LARGE, label, localCenterX(), FIRST_BUTTON_Y + row * BUTTON_ROW,
                              std::move(onTap));
    }
    void addBackupButton(int row) {
        addWideButton("window_setting_root_label_backup", row, [] { askForBackup(); });
    }

private:
    // It goes on when the window is closed meanwhile.
    static void askForBackup() {
        // The answers capture nothing of the window and reach singletons and static functions
        // instead, so they stay valid once it is gone. The loading display goes up before the
        // question: "no" hides it here, while "yes" leaves it up as startSyncro begins.
        Loading& loading = Loading::instance();
        loading.show();
        NativeAlertDialog::showYesNoDialog(
            loading, StringBuilder::syncroTitle(), StringBuilder::syncroConfirm(), [] { ApiUtil::startSyncro(); },
            [] { Loading::instance().hide(); });
    }

    std::string _title;
};

class OthersWindow : public BackupWindow {
public:
    explicit OthersWindow(WindowManager& manager)
        : BackupWindow(manager, WindowId::OTHERS, "window_setting_root_label_title_others") {}

protected:
    void _onInit() override {
        // The base comes first, as it sets the window's size and loads the atlas before the
        // buttons are placed.
        BackupWindow::_onInit();
        addBackupButton(0);
        if (!UpdateAPI::getInstance().getInReview()) {
            addWideButton("window_setting_root_button_label_upgrade", 1, [this] { upgrade(); });
        }
    }

private:
    void upgrade() {
        TouchInput::instance().noteChange();  // the platform's screen comes a moment later
        PlatformProfile::instance().fetch(
            *this,
            [this](const PlatformUser& user) {
                // Grade 1 aims at 2, grades 2 and 3 both aim at 3, and other grades pass 0.
                const int target = user.grade == 1 ? 2 : user.grade == 2 || user.grade == 3 ? 3 : 0;
                PlatformScreens::instance().openAccountUpgrade(target, *this, [] {});
            },
            [this](const std::string&) { NativeErrorDialog::showServerError(*this); });
    }
};

class HelpWindow : public BackupWindow {
public:
    explicit HelpWindow(WindowManager& manager)
        : BackupWindow(manager, WindowId::HELP, "window_setting_root_label_title_help") {}

protected:
    void _onInit() override {
        BackupWindow::_onInit();
        addWideButton("window_setting_root_button_label_inquiry", 0,
                      [] { PlatformScreens::instance().open(PlatformScreen::CONTACT); });
        addBackupButton(1);
    }
};

}  // namespace

void WindowManager::showOthersWindow(OnResult onResult) {
    if (!answerIfOpen(WindowId::OTHERS, onResult)) push<OthersWindow>(std::move(onResult));
}

void WindowManager::showHelpWindow(OnResult onResult) {
    if (!answerIfOpen(WindowId::HELP, onResult)) push<HelpWindow>(std::move(onResult));
}
