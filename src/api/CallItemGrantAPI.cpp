#include "api/CallItemGrantAPI.h"

#include "api/ItemAPI.h"
#include "api/UserAPI.h"
#include "platform/flow/Clock.h"
#include "ui/Loading.h"
#include "ui/NativeErrorDialog.h"

void CallItemGrantAPI::start(Owner& owner, int itemId, Steps steps, int checkPointId) {
    if (!isRunning()) std::make_shared<CallItemGrantAPI>(owner, itemId, std::move(steps), checkPointId)->execute();
}

CallItemGrantAPI::CallItemGrantAPI(Owner& owner, int itemId, Steps steps, int checkPointId)
    : CallAPI(ItemAPI::getInstance(),
              [itemId, checkPointId] { ItemAPI::getInstance().grantItem(itemId, checkPointId); }),
      _owner(owner), _steps(std::move(steps)) {}

void CallItemGrantAPI::_implExecute() {
    ++_runningCount;
    Loading::instance().show();
    if (_owner && _steps.onRequest) _steps.onRequest();
    CallAPI::_implExecute();
}

void CallItemGrantAPI::_implInterrupt(bool enforced) {
    stopWaiting();
    CallAPI::_implInterrupt(enforced);
}

void CallItemGrantAPI::executeComplete() {
    stopWaiting();
    if (isCompleted()) {
        UserAPI::getInstance().updateLatestPurchaseTime(Clock::instance().sinceEpoch());
        if (_owner && _steps.onGranted) _steps.onGranted();
    } else {
        NativeErrorDialog::showServerError(ItemAPI::getInstance());
    }
    if (_owner && _steps.onEnd) _steps.onEnd(isCompleted());
    CallAPI::executeComplete();
}

void CallItemGrantAPI::stopWaiting() {
    --_runningCount;
    Loading::instance().hide();
}
