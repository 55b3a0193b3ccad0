#include "social/LinkFacebook.h"

#include "api/SettingAPI.h"
#include "social/FacebookApiUtil.h"
#include "social/TwitterApiUtil.h"

void linkFacebook(WindowManager& windows, RouteId route, std::string_view question, OnResult onResult) {
    const auto login = [&windows, route, onResult] { FacebookApiUtil::login(&windows, route, onResult); };
    if (!SettingAPI::getInstance().getSetting().twConnect) return login();
    windows.showSNSConnectCancelConfirmWindow(question, {windows, [&windows, login](bool isSubmitted) {
        if (!isSubmitted) return;
        // Its answer is always "not linked"; the stored setting tells whether it worked.
        TwitterApiUtil::instance().logout(&windows, RouteId::SETTING, {windows, [login] {
                                                                           if (!SettingAPI::getInstance().getSetting().twConnect) login();
                                                                       }});
    }});
}
