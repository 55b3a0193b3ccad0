/*
 * Shows the window in which the player spends life coins on lives. `_updateButtons` works out from
 * the coins and the missing lives which of the two buttons can be pressed, first at the opening
 * and then at each `LifeEvent::CHANGE`. A press goes through `use` to `LifeAPI`; success closes
 * the window, and failure brings an error dialog.
 */
#include "api/CallAPI.h"
#include "api/ItemAPI.h"
#include "api/LifeAPI.h"
#include "api/LifeSignal.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/TrackerUtil.h"
#include "media/StringBuilder.h"
#include "media/sound/VoiceUtil.h"
#include "platform/drawing/Sprite.h"
#include "ui/BaseWindow.h"
#include "ui/EmbedFontText.h"
#include "ui/LabelBalloonButton.h"
#include "ui/WindowManager.h"

namespace {

// `ItemAPI` is asked at every call, so that no old count is kept here.
ItemContext lifeCoins() {
    return ItemAPI::getInstance().getItem(ItemID::LIFE_COIN);
}

// Turns life coins into lives: one, or as many as are missing.
class LifeCoinWindow : public BaseWindow {
public:
    explicit LifeCoinWindow(WindowManager& manager) : BaseWindow(manager, WindowId::LIFE_COIN, WindowType::MODAL) {}

protected:
    void _onInit() override {
        addStaticImage("window_life_coin_label_title", localCenterX(), titleY());
        addStaticImage("window_life_coin_icon", localCenterX(), 200);
        addDeviceTextField(StringBuilder::lifeCoinDescription(lifeCoins()), localCenterX(), 350, 400);
        _useButton = &addLabelBalloonButton(WindowButtonType::MEDIUM, "window_life_coin_button_label_use",
                                            localCenterX() - buttonMarginX(), buttonBottomY() - 60, [this] { use(1); });
        // The press reads `_missing` as it is then, not as it was when the button was made.
        _fillupButton =
            &addLabelBalloonButton(WindowButtonType::MEDIUM, "window_life_coin_button_label_fillup",
                                   localCenterX() + buttonMarginX(), buttonBottomY() - 60, [this] { use(_missing); });
        Sprite& place = addEntity(make<Sprite>(), localCenterX() + buttonMarginX(), buttonBottomY() + 6);
        place.addChild(_comment);
        LifeSignal::getInstance().addEventListener(LifeEvent::CHANGE, *this, &LifeCoinWindow::_updateButtons);
        // Comes after both buttons are made, since it uses their pointers.
        _updateButtons();
    }

private:
    void _updateButtons() {
        const int coins = static_cast<int>(lifeCoins().totalCount);
        _missing = SelfStatus::getInstance().MAX_LIFE() - LifeAPI::getInstance().getLife();
        // With 5 as the maximum, 3 lives and 1 coin, 2 lives are missing: one coin can be used,
        // but filling up needs 2. At full lives both stay off, however many coins there are.
        const bool canUse = coins > 0 && _missing > 0, canFillUp = canUse && coins >= _missing;
        _useButton->setTouchable(canUse);
        _fillupButton->setTouchable(canFillUp);
        _comment.setText(StringBuilder::lifeCoinFillupComment(_missing));
        _comment.setVisible(canFillUp);
    }

    void use(int count) {
        // The back key may close this window before the answer comes.
        const auto used = [&windows = manager(), window = Ref(*this)](const CallAPI& call) {
            if (!call.isCompleted()) {
                return windows.whenNotPlaying(
                    windows, [&windows] { windows.showErrorDialog(StringBuilder::errorUseLifeCoinFailed()); });
            }
            if (window) window->requireClosing(true);
            TrackerUtil::sendUseLifeCoinItem();
            VoiceUtil::addLifeCoinVoice();
        };
        // The call belongs to the manager, not to this window, so its answer is handled even after
        // the window has gone.
        CallAPI::start(manager(), LifeAPI::getInstance(), [count](LifeAPI& lives) { lives.useCoins(count); }, used);
        // No second press while the answer is awaited, or more coins could be spent than the
        // player meant to.
        _useButton->setTouchable(false);
        _fillupButton->setTouchable(false);
    }

    int _missing = 0;
    LabelBalloonButton *_useButton = nullptr, *_fillupButton = nullptr;
    EmbedFontText _comment{"", 0, 0, true, 20};
};

}  // namespace

void WindowManager::showLifeCoinWindow(OnResult onResult) {
    // If one is open already, no second one is pushed.
    if (!answerIfOpen(WindowId::LIFE_COIN, onResult)) push<LifeCoinWindow>(std::move(onResult));
}
