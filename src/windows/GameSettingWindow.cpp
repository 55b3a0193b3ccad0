/*
 * Offers the sound switches, the instructions and the way out during a play. The switches come
 * from BaseSettingWindow, whose _onInit runs first; the rows and buttons are then laid out below
 * each other. Leaving submits with true, which tells the opener to end the play.
 */
#include "ui/WindowManager.h"
#include "windows/BaseSettingWindow.h"

namespace {

// The three switches stand at 160, 240 and 320, the buttons at 425 and 545.
constexpr double FIRST_ROW = 160, ROW = 80, HOWTO_Y = 425, LEAVE_Y = HOWTO_Y + 120;

// Opens over a play that waits meanwhile. It is submitted by leaving the play.
class GameSettingWindow : public BaseSettingWindow {
public:
    GameSettingWindow(WindowManager& manager, bool isGiveUp)
        : BaseSettingWindow(manager, WindowId::GAME_SETTING), _isGiveUp(isGiveUp) {}

protected:
    void _onInit() override {
        BaseSettingWindow::_onInit();
        setWindowSize(WindowSize::SMALL);
        addStaticImage("window_setting_root_label_title", localCenterX(), titleY());
        addMusicSwitch(localCenterX(), FIRST_ROW);
        addEffectSwitch(localCenterX(), FIRST_ROW + ROW);
        addVoiceSwitch(localCenterX(), FIRST_ROW + 2 * ROW);
        addLabelBalloonButton(WindowButtonType::LARGE, "window_setting_root_button_label_howto", localCenterX(),
                              HOWTO_Y, [this] { manager().showHowtoWindow(); });
        // The flag changes only the label; the answer is true in both cases, so the caller has to
        // know which one it asked for.
        addLabelBalloonButton(WindowButtonType::LARGE,
                              _isGiveUp ? "window_game_setting_button01" : "window_game_setting_button02",
                              localCenterX(), LEAVE_Y, [this] { requireClosing(true); });
    }

private:
    bool _isGiveUp;
};

}  // namespace

void WindowManager::showGameSettingWindow(bool isGiveUp, OnResult onResult) {
    // A second request while the window is open does not stack another one over it.
    if (!answerIfOpen(WindowId::GAME_SETTING, onResult)) push<GameSettingWindow>(std::move(onResult), isGiveUp);
}
