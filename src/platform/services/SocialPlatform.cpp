/*
 * Turns login checks, the login dialog and pushes into reports to the listener set by
 * `initialize`. They pass through `tell`, which hands them to the run loop along with the
 * listener's owner. `initialize` has to come first, as a report without an owner is dropped. The
 * logout dialog and the token check use the caller's own owner and callbacks instead.
 */
#include "platform/services/SocialPlatform.h"

#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/PlatformScreens.h"

namespace {

constexpr const char* LOGIN_ERROR = "offline";

std::string userId() {
    return Settings::instance().text("player.id");
}

}  // namespace

SocialPlatform& SocialPlatform::instance() {
    static SocialPlatform platform;
    return platform;
}

void SocialPlatform::initialize(const Product&, Owner& owner, Listener& listener) {
    _owner = owner;
    _listener = &listener;
    tell([](Listener& to) { to.splashEnded(); });
}

void SocialPlatform::tell(std::function<void(Listener&)> report) {
    if (!_owner) return;
    RunLoop::instance().later(*_owner, [listener = _listener, report = std::move(report)] { report(*listener); });
}

void SocialPlatform::checkLogin() {
    report(login);
}

void SocialPlatform::showLoginDialog() {
    report(loginDialog);
}

void SocialPlatform::report(Login found) {
    // The outcome is copied now, so a test that changes `login` afterwards only alters later
    // checks; the user id is read when the report is delivered.
    tell([found](Listener& to) {
        switch (found) {
        case Login::COMPLETED: to.loginCompletedWith(userId()); break;
        case Login::CANCELLED: to.loginCancelled(); break;
        case Login::ERROR: to.loginError(LOGIN_ERROR); break;
        case Login::REQUIRED: to.loginRequired(); break;
        }
    });
}

void SocialPlatform::showLogoutDialog(Owner& owner, std::function<void()>, std::function<void()> cancelled) {
    PlatformScreens::instance().open(PlatformScreen::LOGOUT, owner, std::move(cancelled));
}

void SocialPlatform::authorizeToken(Owner& owner, const std::string&, Answered verified, Answered failed) {
    // Outcome and text are both settled at the call: a `tokenError` of "expired" goes to `failed`
    // as its argument, otherwise `verified` gets the user id.
    const bool isRefused = !tokenError.empty();
    RunLoop::instance().later(owner,
                              [answer = isRefused ? tokenError : userId(),
                               answered = isRefused ? std::move(failed) : std::move(verified)] { answered(answer); });
}

void SocialPlatform::push(Json payload, bool isIos) {
    tell([payload = std::move(payload), isIos](Listener& to) { to.pushReceived(payload, isIos); });
}
