#include "social/TwitterApiUtil.h"

#include "data/DeviceInfo.h"
#include "media/texts/Linking.h"
#include "platform/flow/RunLoop.h"
#include "social/FacebookManager.h"

TwitterApiUtil& TwitterApiUtil::instance() {
    static TwitterApiUtil util;
    return util;
}

bool TwitterApiUtil::checkNeedRestart() {
    return DeviceInfo::manufacturer().find(DeviceInfo::IOS) != std::string::npos && FacebookManager::hasInitFacebook();
}

// Nothing takes the address of Twitter's page as yet, so nobody can sign in there.
void TwitterApiUtil::login(WindowManager* windowManager, RouteId, OnResult onResult) {
    if (windowManager) {
        windowManager->showErrorDialog(StringBuilder::errorTwitterLoginFailed(),
                                       {*this, [onResult = std::move(onResult)] { onResult(false); }});
    } else {
        RunLoop::instance().later(*this, [onResult = std::move(onResult)] { onResult(false); });
    }
}

void TwitterApiUtil::logout(WindowManager*, RouteId, OnResult onResult) {
    RunLoop::instance().later(*this, [onResult = std::move(onResult)] { onResult(false); });
}
