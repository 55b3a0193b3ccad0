/*
 * Turns the reports of the social platform into events for the game and keeps the state of the
 * login. A completed login sets SelfStatus to the player before LOGIN_COMPLETE goes out, so
 * listeners find the right one. An error can end the same way if a player is stored from before.
 * `_isDialogOpen` ties the callbacks together: loginRequired() sets it, a completed login clears
 * it, and loginError() reads it.
 */
#include "net/QarvelConnecter.h"

#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "data/TrackerUtil.h"
#include "data/tables/Status.h"
#include "media/texts/SystemDialogs.h"
#include "ui/NativeAlertDialog.h"

namespace {

constexpr std::string_view MESSAGE = "msg";

// The extras of a push are an object, or a list of pairs and objects of which the last one that says anything counts.
std::string messageOf(const Json& extras) {
    if (extras.isObject()) return extras[MESSAGE].toText();
    std::string message;
    for (const Json& extra : extras.elements()) {
        if (extra.isObject()) message = extra[MESSAGE].toText();
        // An array counts only if it begins with the key: ["msg", "hi"] gives "hi".
        if (extra.isArray() && extra.size() > 1 && extra[0] == Json(MESSAGE)) message = extra[1].toText();
    }
    return message;
}

}  // namespace

QarvelConnecter& QarvelConnecter::initialize() {
    static QarvelConnecter connecter;
    return connecter;
}

QarvelConnecter::QarvelConnecter() {
    SocialPlatform& platform = SocialPlatform::instance();
    // Every server mode but production runs against the sandbox.
    platform.initialize({.appId = CoreConfig::APP_ID(),
                         .consumerKey = CoreConfig::ANDROID_CONSUMER_KEY(),
                         .consumerSecret = CoreConfig::ANDROID_CONSUMER_SECRET(),
                         .isSandbox = CoreConfig::SERVER_MODE() != CoreConfig::PRODUCTION},
                        *this, *this);
    platform.hideSplash();
}

void QarvelConnecter::loginCheck() {
    SocialPlatform::instance().checkLogin();
}

void QarvelConnecter::logout() {
    SocialPlatform::instance().showLogoutDialog(*this, [] {}, [] {});
}

void QarvelConnecter::loginCompletedWith(const std::string& userId) {
    _isDialogOpen = false;
    loginCompleted = true;
    SocialPlatform::instance().registerPushListener();
    SelfStatus& self = SelfStatus::getInstance(userId);
    self.update();
    dispatchEventWith(LOGIN_COMPLETE);
    // Until the start is over any account is taken. After that, one whose validated id fails the
    // check gets a dialog that can't be closed.
    if (isGameStarted && !Status::checkMemid(SelfStatus::_validateMemid(userId))) {
        NativeAlertDialog::showNeverCloseDialog(StringBuilder::qarvelLoginErrorTitle(),
                                                StringBuilder::qarvelLoginErrorMessage());
    }
}

void QarvelConnecter::loginCancelled() {
    dispatchEventWith(LOGIN_CANCEL);
}

// Whoever has played here before can go on without the platform.
void QarvelConnecter::loginError(const std::string&) {
    const std::string memid = Status::storedMemid();
    if (memid.empty()) {
        // Without a stored player there is nobody to go on as, so the dialog leads back to
        // loginCheck(), as often as the login fails.
        NativeAlertDialog::show(
            *this,
            {.title = StringBuilder::qarvelLoginFailedTitle(), .message = StringBuilder::qarvelLoginFailedMessage()},
            [this](const NativeDialogEvent&) { loginCheck(); });
        return;
    }
    SelfStatus::getInstance(memid).update();
    // While the login dialog is open the event is held back, since the player may still log in
    // there and loginCompletedWith() then sends it. `loginCompleted` isn't set on this path.
    if (!_isDialogOpen) dispatchEventWith(LOGIN_COMPLETE);
}

void QarvelConnecter::loginRequired() {
    // Set before the dialog is asked for, so that an error reported at once already finds it.
    _isDialogOpen = true;
    SocialPlatform::instance().showLoginDialog();
    dispatchEventWith(LOGIN_REQUIRED);
}

void QarvelConnecter::splashEnded() {
    SocialPlatform::instance().hideSplash();
    splashCompleted = true;
}

void QarvelConnecter::pushReceived(const Json& payload, bool isIos) {
    const std::string state = payload["state"].toText();
    // Only a push with one of these two states and with extras is reported to the tracker; the
    // badge below is passed on in any state.
    if ((state == "Launch" || state == "Inactive") && !payload["extras"].isNull()) {
        TrackerUtil::sendNotificationRecieved(messageOf(payload["extras"]), "REMOTE_NOTIFICATION");
    }
    if (isIos) dispatchEventWith(MESSAGES_WAITING, false, payload["badge"].toInt());
}
