#include <algorithm>

#include "api/CallAPI.h"
#include "api/MessageAPI.h"
#include "data/CheckPointContext.h"
#include "data/GameError.h"
#include "data/UnlockProgressContext.h"
#include "media/StringBuilder.h"
#include "ui/DialogWindow.h"
#include "ui/Loading.h"
#include "ui/UserSelector.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view TITLE = "window_unlock_request_label_title";

// Asks friends to help with a checkpoint.
class UnlockRequestWindow : public BaseWindow {
public:
    UnlockRequestWindow(WindowManager& manager, std::shared_ptr<CheckPointContext> checkPoint, std::shared_ptr<UnlockProgressContext> progress)
        : BaseWindow(manager, WindowId::UNLOCK_REQUEST, WindowType::MODAL), _checkPoint(std::move(checkPoint)), _progress(std::move(progress)) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        loadAtlas("WindowUnlock");
        const int missing = _checkPoint->requireFriend - (_progress ? _progress->acceptCount : 0);
        addStaticImage(TITLE, localCenterX(), 77);
        addDeviceTextField(StringBuilder::unlockRequestMessage(std::max(missing, 0)), localCenterX(), 150, 450);
    }

    CommandPtr _onLoad() override {
        const auto call = std::make_shared<CallAPI>(MessageAPI::getInstance(), [this] {
            MessageAPI::getInstance().getRequestUnlockList(_checkPoint->checkPointID);
        });
        return CommandUtil::serial(false, *this, {call, [this, call] { showFriends(*call); }});
    }

    void _onLeave(bool useTransition) override {
        if (_friends) _friends->hide(useTransition);
    }
    void _onDestroy() override { _friends.reset(); }

private:
    void showFriends(const CallAPI& call) {
        if (isClosing()) return;
        if (!call.isCompleted()) {
            requireClosing(false);
            if (call.errorCode() != GameError::SNS_CONFLICT) manager().showErrorDialog(StringBuilder::errorGetFriendListFailed());
            return;
        }
        std::vector<IPersonContext> persons;
        for (const auto& record : call.completeEvent()->collection()) {
            if (const auto* person = dynamic_cast<const IPersonContext*>(record.get())) persons.push_back(*person);
        }
        if (persons.empty()) {
            addDeviceTextField(StringBuilder::noUnlockRequest(), localCenterX(), localCenterY() + 20, 400);
            return;
        }
        _friends = make<UserSelector>(*this, std::move(persons),
                                      UserSelector::Look{.submitLabelTextureName = "window_unlock_root_button_label_request",
                                                         .submitBaseTextureName = WindowButtonType::LARGE,
                                                         .submitOffsetY = -20});
        _friends->addEventListener(UserSelector::SUBMIT, *this, &UnlockRequestWindow::ask);
        _friends->show();
    }

    // It counts as sent when at least one friend was reached: asking again would reach him twice.
    void ask() {
        const auto targets = _friends->getSelectedPersonContexts();
        Loading::instance().show();
        const auto call = std::make_shared<CallAPI>(MessageAPI::getInstance(), [this, targets] {
            MessageAPI::getInstance().sendUnlock(std::to_string(_checkPoint->checkPointID), targets);
        });
        CommandUtil::serial(true, *this, {call, [this, call, asked = targets.size()] {
                                              Loading::instance().hide();
                                              const bool reachedSome = call->errorEvent() && !call->errorEvent()->collection().empty() &&
                                                                       call->errorEvent()->collection().size() < asked;
                                              if (call->isCompleted() || reachedSome) return manager().showUnlockRequestSentWindow();
                                              if (call->errorCode() != GameError::SNS_CONFLICT) manager().showErrorDialog(StringBuilder::serverErrorMessage());
                                          }});
    }

    std::shared_ptr<CheckPointContext> _checkPoint;
    std::shared_ptr<UnlockProgressContext> _progress;
    Owned<UserSelector> _friends;
};

}  // namespace

void WindowManager::showUnlockRequestWindow(std::shared_ptr<CheckPointContext> checkPoint, std::shared_ptr<UnlockProgressContext> progress,
                                            OnResult onResult) {
    push<UnlockRequestWindow>(std::move(onResult), std::move(checkPoint), std::move(progress));
}

void WindowManager::showUnlockRequestSentWindow(OnResult onResult) {
    exchange<DialogWindow>(std::move(onResult), WindowId::UNLOCK_REQUEST_SENT, TITLE, StringBuilder::unlockSentRequest());
}
