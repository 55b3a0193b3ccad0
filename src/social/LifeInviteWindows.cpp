/*
 * Offers two ways to invite friends, and a message for afterwards. `LifeInviteWindow` explains the
 * gain and leaves the choice to Facebook's dialog, while `LifeInviteSelectWindow` fetches friends
 * through `UserAPI` and lets the player pick them in the game. Both end in `FacebookRequestUtil`,
 * which opens the dialog and reports to the server.
 */
#include "api/UserAPI.h"
#include "media/StringBuilder.h"
#include "social/FacebookManager.h"
#include "social/FacebookRequestUtil.h"
#include "social/FriendPickerWindow.h"
#include "ui/DialogWindow.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view TITLE = "window_life_invite_label_title";

// Tells what an invitation brings, and hands over to Facebook.
class LifeInviteWindow : public BaseWindow {
public:
    explicit LifeInviteWindow(WindowManager& manager) : BaseWindow(manager, WindowId::LIFE_INVITE, WindowType::MODAL) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        addStaticImage(TITLE, localCenterX(), titleY());
        addStaticImage("window_life_invite_image", localCenterX(), 260);
        addMulthLineDeviceTextField(StringBuilder::lifeInvite(), localCenterX(), 480, 500);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(), 640, [this] {
            // The request isn't tied to this window, which can therefore close at once.
            FacebookRequestUtil::showFacebookRequestDialogByExtension();
            requireClosing(true);
        });
        addMulthLineDeviceTextField(StringBuilder::lifeInviteNotes(), localCenterX(), 740, 540, 1.2, 22);
    }
};

// Lets the player choose himself whom to invite.
class LifeInviteSelectWindow : public FriendPickerWindow {
public:
    explicit LifeInviteSelectWindow(WindowManager& manager)
        : FriendPickerWindow(manager, WindowId::LIFE_INVITE_SELECT, {"window_life_invite_select_button_enter"}) {}

protected:
    void _onInit() override {
        FriendPickerWindow::_onInit();
        addStaticImage(TITLE, localCenterX(), titleY());
        addStaticImage("window_life_invite_select_description", localCenterX(), 148);
    }
    // Goes together with `_fetchFriends`: the base class waits on this API for the answer to that
    // call.
    BaseAPI& _friendsAPI() override { return UserAPI::getInstance(); }
    void _fetchFriends() override { UserAPI::getInstance().getInveiteList(); }
    std::string _noFriends() const override { return StringBuilder::noLifeInvite(); }
    // Replaces the base class's way through `MessageAPI`, so `_send` and `_sent` play no part
    // here. A cancelled dialog leaves this window open, since the `OnResult` runs just after the
    // thanks have been shown.
    void _submit(const std::vector<IPersonContext>& friends) override {
        FacebookManager::initFacebook();
        // The ids come third, as those to ask, not fourth as in `inviteAllBut`.
        FacebookRequestUtil::invite(
            {StringBuilder::inviteMessage(), StringBuilder::applicationName(), FacebookRequestUtil::joinedIds(friends)},
            OnResult(*this, [this] { requireClosing(true); }));
    }
};

}  // namespace

void WindowManager::showLifeInviteWindow(OnResult onResult) {
    push<LifeInviteWindow>(std::move(onResult));
}

void WindowManager::showLifeInviteSelectWindow(OnResult onResult) {
    push<LifeInviteSelectWindow>(std::move(onResult));
}

void WindowManager::showLifeInviteSentWindow(std::string_view message, OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::LIFE_INVITE_SENT, TITLE, message);
}
