/*
 * Lets the player pick friends and asks them for lives through `MessageAPI`. `FriendPickerWindow`
 * runs the whole course: it calls `_fetchFriends` for the list, `_send` once friends are chosen
 * and `_sent` when the request counts as sent. `_friendsAPI` keeps its default, since the list
 * comes from `MessageAPI` as well.
 */
#include "api/MessageAPI.h"
#include "data/TrackerUtil.h"
#include "media/StringBuilder.h"
#include "social/FriendPickerWindow.h"
#include "ui/DialogWindow.h"
#include "ui/WindowManager.h"

namespace {

// Asks friends for lives.
class LifeRequestWindow : public FriendPickerWindow {
public:
    explicit LifeRequestWindow(WindowManager& manager)
        : FriendPickerWindow(manager, WindowId::LIFE_REQUEST, {"window_life_request_button_label_request"}) {}

protected:
    void _onInit() override {
        FriendPickerWindow::_onInit();
        addStaticImage("window_life_request_title", localCenterX(), titleY());
        addStaticImage("window_life_request_label_description", localCenterX(), 126);
        addStaticImage("window_life_request_annotation", localCenterX(), 168);
    }
    void _fetchFriends() override { MessageAPI::getInstance().getRequestList(); }
    std::string _noFriends() const override { return StringBuilder::noLifeRequest(); }
    void _send(const std::vector<IPersonContext>& friends) override { MessageAPI::getInstance().sendRequest(friends); }
    void _sent() override {
        // This window stays open behind the confirmation and closes once that brings its result.
        manager().showLifeRequestSentWindow(OnResult(*this, [this] { requireClosing(true); }));
        TrackerUtil::sendLifeRequest();
    }
};

}  // namespace

void WindowManager::showLifeRequestWindow(OnResult onResult) {
    push<LifeRequestWindow>(std::move(onResult));
}

void WindowManager::showLifeRequestSentWindow(OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::LIFE_REQUEST_SENT, "window_life_request_label_title",
                       StringBuilder::lifeRequestSent());
}
