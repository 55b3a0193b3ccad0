/*
 * Lets a player set the name and icon for the ranking in a form that is filled with a random
 * proposal. The close button does not close the window itself: it submits the form, and the form's
 * callback then closes the window as submitted. The text field follows the window, open while it
 * is in front and closed when it goes back or leaves.
 */
#include "data/TextureName.h"
#include "media/texts/Weekly.h"
#include "platform/data/Random.h"
#include "ui/BaseWindow.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyNameForm.h"

namespace {

constexpr double SMALL_TEXT = 18, FIELD_Y = 370;

// Asks who has no name in the national ranking for one, and proposes a name and an icon. Closing it with its button
// keeps them.
class WeeklySettingForFirstPlayWindow : public BaseWindow {
public:
    explicit WeeklySettingForFirstPlayWindow(WindowManager& manager)
        : BaseWindow(manager, WindowId::WEEKRY_SETTING_FOR_FIRST, WindowType::MODAL, {.hasCloseButton = false}) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        const double x = localCenterX();
        addStaticImage("window_weekly_setting_title_big", x, titleY());
        addDeviceTextField("全国ランキングが追加されたよ！", x, 140);
        addDeviceTextField("名前を10文字以内で設定してください。", x, 182, 0, 0, SMALL_TEXT);
        addStaticImage("window_weekly_setting_text_bg", x, 224);
        addDeviceTextField("アイコンを選択してください", x, 270, 0, 0, SMALL_TEXT);
        // The cast cuts off the fraction, so a draw from 0 up to but not including 1 gives an
        // index from 0 to COUNT - 1.
        const int icon = static_cast<int>(Random::instance().next() * WeeklyRankingSettingIconButton::COUNT);
        _form = &addEntity(make<WeeklyNameForm>(manager(), icon, StringBuilder::weeklyRandomNickName(), FIELD_Y,
                                                [this](int, const std::string&) { requireClosing(true); }),
                           x, 370);
        addDeviceTextField("※名前とアイコンはいつでも変更可能です。", x, 560, 0, 0, SMALL_TEXT);
        addImageBalloonButton(
            "window_common_close_button", windowWidth() - 48, 48, [this] { _form->submit(); }, CANCEL_SOUND);
    }

    void _showedParts() override {
        // Another window may have come in front while the parts were appearing; then _onFront
        // opens the field later.
        if (isInFront()) _form->openField();
    }
    void _onFront(bool useTransition) override {
        BaseWindow::_onFront(useTransition);
        _form->openField();
    }
    void _onBack(bool useTransition) override {
        // The reverse order of _onFront: the field closes before the base class puts the window
        // back.
        _form->closeField();
        BaseWindow::_onBack(useTransition);
    }
    void _onLeave(bool) override { _form->closeField(); }

private:
    WeeklyNameForm* _form = nullptr;
};

}  // namespace

void WindowManager::showWeeklySettingForFirstPlayWindow(OnResult onResult) {
    // onResult is moved only when the window is not open yet, so answerIfOpen still gets it whole.
    if (!answerIfOpen(WindowId::WEEKRY_SETTING_FOR_FIRST, onResult)) {
        push<WeeklySettingForFirstPlayWindow>(std::move(onResult));
    }
}
