/*
 * Logs in to Facebook at once when the stored setting shows no Twitter link. Otherwise it chains
 * the question, the Twitter logout and the login, each step running as the callback of the one
 * before.
 */
#include "social/LinkFacebook.h"

#include "api/SettingAPI.h"
#include "social/FacebookApiUtil.h"
#include "social/TwitterApiUtil.h"

void linkFacebook(WindowManager& windows, RouteId route, std::string_view question, OnResult onResult) {
    const auto login = [&windows, route, onResult] { FacebookApiUtil::login(&windows, route, onResult); };
    if (!SettingAPI::getInstance().getSetting().twConnect) return login();
    // The answer to a logout is always "not linked"; the stored setting tells whether it worked.
    const auto loginWithoutTwitter = [login] {
        // Read afresh, not captured earlier: if the logout failed, the setting is still true, the
        // chain stops here and onResult isn't called.
        if (!SettingAPI::getInstance().getSetting().twConnect) login();
    };
    const auto unlinkTwitter = [&windows, loginWithoutTwitter] {
        TwitterApiUtil::instance().logout(&windows, RouteId::SETTING, {windows, loginWithoutTwitter});
    };
    windows.showSNSConnectCancelConfirmWindow(question, OnResult::ifSubmitted(windows, unlinkTwitter));
}
