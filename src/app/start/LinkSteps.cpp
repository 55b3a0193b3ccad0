/*
 * Asks the player to log in again where a link noted in the settings has lost what it rests on.
 * Each check either returns at once or enters a window command into the list, and the start goes
 * on when that command is answered. Facebook is noted as unlinked before the question, while the
 * Twitter link is judged after the login.
 */
#include "app/start/LinkSteps.h"

#include "api/SettingAPI.h"
#include "api/UserAPI.h"
#include "data/SelfStatus.h"
#include "data/tables/User.h"
#include "media/texts/Linking.h"
#include "platform/services/Sharing.h"
#include "social/FacebookApiUtil.h"
#include "social/FacebookManager.h"
#include "social/TwitterApiUtil.h"
#include "ui/LoadingForDisplayList.h"
#include "ui/NativeAlertDialog.h"
#include "ui/WindowShowCommand.h"

namespace {

void saveTwitterLink(bool isLinked) {
    SettingContext setting = SettingAPI::getInstance().getSetting();
    if (setting.twConnect == isLinked) return;
    setting.twConnect = isLinked;
    SettingAPI::getInstance().saveSetting(setting);
}

}  // namespace

void LinkSteps::renewFacebook(CommandList& list) {
    SettingContext setting = SettingAPI::getInstance().getSetting();
    if (!setting.fbConnect || !SelfStatus::getInstance().fetch().fbID.empty()) return;
    // Saved before the question, so the link stays off if he refuses or the game ends meanwhile.
    setting.fbConnect = false;
    SettingAPI::getInstance().saveSetting(setting);
    FacebookManager::initFacebook();
    Sharing::instance().logout();
    list.insert(std::make_shared<WindowShowCommand>(*this, [this](OnResult answered) { askForFacebook(answered); }));
}

// Each way out has to answer, the refusal as well as both results of the login, since the start
// waits for it.
void LinkSteps::askForFacebook(const OnResult& answered) {
    const auto login = [this, answered] {
        LoadingForDisplayList::show();
        FacebookApiUtil::login(nullptr, RouteId::TITLE, OnResult(*this, [answered](bool isLinked) {
                                   LoadingForDisplayList::hide();
                                   answered(isLinked);
                               }));
    };
    NativeAlertDialog::showYesNoDialog(*this, StringBuilder::errorFacebookLoginFailedTitle(),
                                       StringBuilder::errorFacebookDisconnect(), login,
                                       [answered] { answered(false); });
}

// A refusal takes the keys away. While they are there, Twitter only couldn't be reached, and the link stays.
void LinkSteps::renewTwitter(CommandList& list) {
    const bool wasLinked = SettingAPI::getInstance().getSetting().twConnect;
    SelfStatus& self = SelfStatus::getInstance();
    if (!wasLinked || self.fetch().twID.empty() || User::mayAccessTokenComeBack(self.memid())) return;
    const auto login = [](OnResult answered) { TwitterApiUtil::instance().login(nullptr, RouteId::TITLE, answered); };
    // With a key still there this passes true, which saveTwitterLink() finds unchanged and doesn't
    // write; with an empty key the link is noted as off.
    const auto failed = [] { saveTwitterLink(!UserAPI::getInstance().getAccessToken().key.empty()); };
    list.insert(std::make_shared<WindowShowCommand>(*this, login, [] { saveTwitterLink(true); }, failed));
}
