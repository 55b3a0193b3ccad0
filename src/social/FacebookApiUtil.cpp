#include "social/FacebookApiUtil.h"

#include "media/texts/Linking.h"
#include "platform/flow/RunLoop.h"
#include "social/FacebookManager.h"

namespace {

void notLinked(const OnResult& onResult) {
    RunLoop::instance().later(FacebookManager::dispatcher(), [onResult] { onResult(false); });
}

}  // namespace

// Without the phone's way to Facebook a login fails at once.
void FacebookApiUtil::login(WindowManager* windowManager, RouteId, OnResult onResult) {
    FacebookManager::initFacebook();
    if (!windowManager) return notLinked(onResult);
    windowManager->showErrorDialog(StringBuilder::errorFacebookLoginFailed(),
                                   {FacebookManager::dispatcher(), [onResult = std::move(onResult)] { onResult(false); }});
}

void FacebookApiUtil::logout(WindowManager*, OnResult onResult) {
    notLinked(onResult);
}
