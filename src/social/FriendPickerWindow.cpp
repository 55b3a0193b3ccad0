#include "social/FriendPickerWindow.h"

#include "media/StringBuilder.h"
#include "ui/WindowManager.h"

void FriendPickerWindow::_onInit() {
    setWindowSize(WindowSize::LARGE);
    _loading = &addStaticImage("title_loading", localCenterX(), localCenterY() + 20);
    _loading->setScale(0.8);
    _loading->setAlpha(0);
}

// Not while the window is still being opened: until then the back key can't close it.
void FriendPickerWindow::_showedParts() {
    tween::to(*_loading, {tween::alpha(1)}, 0.3)->play();  // a quick answer comes without a flash
    const auto fetch = [this](EventDispatcher&) { _fetchFriends(); };
    CallAPI::start(*this, _friendsAPI(), fetch, [this](const CallAPI& call) {
        if (isClosing()) return;
        _loading->setVisible(false);
        showFriends(call);
    });
}

// A conflict of accounts is told by whoever watches over them.
void FriendPickerWindow::showFriends(const CallAPI& call) {
    if (!call.isCompleted()) {
        requireClosing(false);
        if (call.errorCode() == GameError::SNS_CONFLICT) return;
        return manager().showErrorDialog(StringBuilder::errorGetFriendListFailed());
    }
    std::vector<IPersonContext> persons = call.collection<IPersonContext>();
    if (persons.empty()) {
        addDeviceTextField(_noFriends(), localCenterX(), localCenterY() + 20, 410);
        return;
    }
    _friends = make<UserSelector>(*this, std::move(persons), _look);
    _friends->addEventListener(UserSelector::SUBMIT, *this,
                               [this](const Event&) { _submit(_friends->getSelectedPersonContexts()); });
    _friends->show();
}

void FriendPickerWindow::_submit(const std::vector<IPersonContext>& chosen) {
    // The back key may close this window before the answer comes.
    const auto answered = [&windows = manager(), window = Ref(*this), asked = chosen.size()](const CallAPI& call) {
        if (wasSent(call, asked)) {
            if (window) window->_sent();
        } else if (call.errorCode() != GameError::SNS_CONFLICT) {
            windows.showErrorDialog(StringBuilder::serverErrorMessage());
        }
    };
    const auto send = [this, chosen](MessageAPI&) { _send(chosen); };
    CallAPI::loadingStep(manager(), false, MessageAPI::getInstance(), send, answered)->execute();
}

// It counts as sent once anybody was reached: asked again, he would be asked twice.
bool FriendPickerWindow::wasSent(const CallAPI& call, std::size_t asked) {
    const auto& error = call.errorEvent();
    return call.isCompleted() || (error && !error->collection().empty() && error->collection().size() < asked);
}

void FriendPickerWindow::_onLeave(bool useTransition) {
    if (_friends) _friends->hide(useTransition);
}
