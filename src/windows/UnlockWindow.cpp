/*
 * Offers the ways past a closed checkpoint and shows the joy when it is open. In the unlock window
 * the player can buy a key, ask friends or look up the missing stars. Buying hands this window to
 * closeWhenGranted(), while the other two lead to further windows. The star and success windows
 * only inform, and their button closes them with a positive answer. Each window loads the shared
 * atlas before it adds its pictures.
 */
#include "api/CallItemGrantAPI.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/SettingAPI.h"
#include "data/ItemID.h"
#include "data/MapType.h"
#include "data/UnlockProgressContext.h"
#include "media/StringBuilder.h"
#include "media/sound/VoiceUtil.h"
#include "ui/SpecifiedCommercialTransactionsButton.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view ATLAS = "WindowUnlock", ICON = "window_unlock_root_icon",
                           TITLE = "window_unlock_root_label_title";

// The ways past a checkpoint that is still closed.
class UnlockWindow : public BaseWindow {
public:
    UnlockWindow(WindowManager& manager, std::shared_ptr<CheckPointContext> checkPoint,
                 std::shared_ptr<UnlockProgressContext> progress)
        : BaseWindow(manager, WindowId::UNLOCK, WindowType::MENU), _checkPoint(std::move(checkPoint)),
          _progress(std::move(progress)) {}

protected:
    void _onInit() override {
        loadAtlas(ATLAS);
        addStaticImage(TITLE, localCenterX(), titleY());
        addStaticImage(ICON, localCenterX(), 220);
        addStaticImage("window_unlock_root_label_description", localCenterX(), 350);
        addBitmapTextBalloonButton(WindowButtonType::LARGE,
                                   StringBuilder::unlockPurchaseButton(ItemAPI::getInstance().getItem(ItemID::UNLOCK)),
                                   localCenterX(), 460, [this] { takeKey(); });
        addLabelBalloonButton(WindowButtonType::LARGE, "window_unlock_root_button_label_request", localCenterX(), 566,
                              [this] { askFriends(); });
        addLabelBalloonButton(WindowButtonType::LARGE, "window_unlock_root_button_label_star", localCenterX(), 672,
                              [this] { manager().showUnlockStarWindow(_checkPoint->checkPointID); });
        addEntity(make<SpecifiedCommercialTransactionsButton>(), localCenterX(), 770);
    }

private:
    void takeKey() {
        // The checkpoint goes along with the item, so that the purchase is tied to the one this
        // window was opened for.
        const CallItemGrantAPI::Purchase key{.itemId = ItemID::UNLOCK, .checkPointId = _checkPoint->checkPointID};
        // The open type is passed on as the text for the window's answer, from which the unlock
        // flow learns that its next check is for a paid opening.
        CallItemGrantAPI::closeWhenGranted(*this, key, std::string(OpenType::PAID));
    }

    void askFriends() {
        // Both pointers are copied and not moved, since the window keeps them and the button can
        // be pressed again.
        const auto ask = [this] { manager().showUnlockRequestWindow(_checkPoint, _progress); };
        // A linked player goes straight to the friends. Others must connect first, and if they
        // decline, nothing more happens and this window keeps its other ways.
        if (SettingAPI::getInstance().getSetting().isLinked()) return ask();
        // Takes its own copy of ask, because the answer comes after this method has returned. The
        // callback is bound to this window, which ask uses.
        const OnResult answered(*this, [ask](bool isLinked) {
            if (isLinked) ask();
        });
        manager().showSNSConnectWindow(RouteId::UNLOCK, answered);
    }

    std::shared_ptr<CheckPointContext> _checkPoint;
    std::shared_ptr<UnlockProgressContext> _progress;
};

// How many stars are still missing.
class UnlockStarWindow : public BaseWindow {
public:
    UnlockStarWindow(WindowManager& manager, int checkPointId)
        : BaseWindow(manager, WindowId::UNLOCK_STAR, WindowType::MODAL), _checkPointId(checkPointId) {}

protected:
    void _onInit() override {
        loadAtlas(ATLAS);
        // Looked up when the window is built, by id, so the number is as recent as LevelAPI has
        // it.
        const auto status = LevelAPI::getInstance().getCheckPointStarStatus(_checkPointId);
        addStaticImage("window_unlock_star_label_title", localCenterX(), titleY());
        addStaticImage("window_unlock_star_image", localCenterX(), 230);
        // A margin of 7 is shown as 7. A negative margin, or no status at all, is shown as 0.
        addDeviceTextField(StringBuilder::unlockConfirmStar(status ? std::max(status->margin, 0) : 0), localCenterX(),
                           400, 400);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(),
                              buttonBottomY(), [this] { requireClosing(true); });
    }

private:
    int _checkPointId;
};

// The way is free. Its picture tells what opened it.
class UnlockSuccessWindow : public BaseWindow {
public:
    // The type arrives as a view and is kept as a string, so the window doesn't depend on how long
    // the caller's text lives.
    UnlockSuccessWindow(WindowManager& manager, std::string_view openType)
        : BaseWindow(manager, WindowId::UNLOCK_SUCCESS, WindowType::MODAL), _openType(openType) {}

protected:
    void _onInit() override {
        loadAtlas(ATLAS);
        addStaticImage(TITLE, localCenterX(), titleY());
        addStaticImage(ICON, localCenterX(), 230);
        addStaticImage("window_unlock_success_joy", localCenterX(), 230);  // opens the padlock in it
        // The open type is the end of the texture name, so each type that can open a checkpoint
        // needs a picture of its own in the atlas.
        addStaticImage("window_unlock_success_label_description_" + _openType, localCenterX(), 400);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(),
                              buttonBottomY(), [this] { requireClosing(true); });
        tween::delayedCall(*this, 1, VoiceUtil::unlockVoice);
    }

private:
    std::string _openType;
};

}  // namespace

void WindowManager::showUnlockWindow(std::shared_ptr<CheckPointContext> checkPoint,
                                     std::shared_ptr<UnlockProgressContext> progress, OnResult onResult) {
    // The callback is offered to answerIfOpen() first and moved only afterwards, when a new window
    // really needs it.
    if (!answerIfOpen(WindowId::UNLOCK, onResult)) {
        exchange<UnlockWindow>(std::move(onResult), std::move(checkPoint), std::move(progress));
    }
}

void WindowManager::showUnlockStarWindow(int checkPointId, OnResult onResult) {
    push<UnlockStarWindow>(std::move(onResult), checkPointId);
}

void WindowManager::showUnlockSuccessWindow(int, std::string_view openType, OnResult onResult) {
    push<UnlockSuccessWindow>(std::move(onResult), openType);
}
