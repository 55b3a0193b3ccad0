/*
 * Lets the player pick friends to ask for help at a checkpoint. The picking itself belongs to
 * FriendPickerWindow; the overrides here supply what is special: whom to fetch, what to say when
 * there is nobody, how to send, and the dialog that follows.
 */
#include <algorithm>

#include "api/MessageAPI.h"
#include "data/CheckPointContext.h"
#include "data/UnlockProgressContext.h"
#include "media/StringBuilder.h"
#include "social/FriendPickerWindow.h"
#include "ui/DialogWindow.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view TITLE = "window_unlock_request_label_title";

// Asks friends to help with a checkpoint.
class UnlockRequestWindow : public FriendPickerWindow {
public:
    // The progress may be null and then counts as no friend accepted. Only its number is kept, so
    // later changes to it don't show here. The checkpoint must not be null, as the methods below
    // read it untested.
    UnlockRequestWindow(WindowManager& manager, std::shared_ptr<CheckPointContext> checkPoint,
                        const std::shared_ptr<UnlockProgressContext>& progress)
        : FriendPickerWindow(manager, WindowId::UNLOCK_REQUEST,
                             {.submitLabelTextureName = "window_unlock_root_button_label_request",
                              .submitBaseTextureName = WindowButtonType::LARGE,
                              .submitOffsetY = -20}),
          _checkPoint(std::move(checkPoint)), _accepted(progress ? progress->acceptCount : 0) {}

protected:
    void _onInit() override {
        FriendPickerWindow::_onInit();
        loadAtlas("WindowUnlock");
        addStaticImage(TITLE, localCenterX(), titleY());
        // With 3 friends required and 1 accepted, 2 are asked for. If more have accepted than are
        // required, the text says 0 and not a negative number.
        addDeviceTextField(StringBuilder::unlockRequestMessage(std::max(_checkPoint->requireFriend - _accepted, 0)),
                           localCenterX(), 146, 560);
    }
    void _fetchFriends() override { MessageAPI::getInstance().getRequestUnlockList(_checkPoint->checkPointID); }
    std::string _noFriends() const override { return StringBuilder::noUnlockRequest(); }
    void _send(const std::vector<IPersonContext>& friends) override {
        MessageAPI::getInstance().sendUnlock(std::to_string(_checkPoint->checkPointID), friends);
    }
    void _sent() override { manager().showUnlockRequestSentWindow(); }

private:
    std::shared_ptr<CheckPointContext> _checkPoint;
    int _accepted;
};

}  // namespace

void WindowManager::showUnlockRequestWindow(std::shared_ptr<CheckPointContext> checkPoint,
                                            std::shared_ptr<UnlockProgressContext> progress, OnResult onResult) {
    // The checkpoint is handed over because the window keeps it; the progress is only read while
    // the window is built.
    push<UnlockRequestWindow>(std::move(onResult), std::move(checkPoint), progress);
}

void WindowManager::showUnlockRequestSentWindow(OnResult onResult) {
    exchange<DialogWindow>(std::move(onResult), WindowId::UNLOCK_REQUEST_SENT, TITLE,
                           StringBuilder::unlockSentRequest());
}
