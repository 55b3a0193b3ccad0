#include "platform/services/SocialPlatform.h"

#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"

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

void SocialPlatform::initialize(const Product&, Listener& listener) {
    _listener = listener;
    RunLoop::instance().later(listener, [&listener] { listener.splashCompleted(); });
}

void SocialPlatform::checkLogin() {
    report(login);
}

void SocialPlatform::showLoginDialog() {
    report(loginDialog);
}

void SocialPlatform::report(Login found) {
    if (!_listener) return;
    Listener& listener = *_listener;
    RunLoop::instance().later(listener, [&listener, found] {
        switch (found) {
        case Login::COMPLETED:
            listener.loginCompleted(userId());
            break;
        case Login::CANCELLED:
            listener.loginCancelled();
            break;
        case Login::ERROR:
            listener.loginError(LOGIN_ERROR);
            break;
        case Login::REQUIRED:
            listener.loginRequired();
            break;
        }
    });
}

void SocialPlatform::showLogoutDialog(Owner& owner, std::function<void()>, std::function<void()> cancelled) {
    RunLoop::instance().later(owner, std::move(cancelled));
}

void SocialPlatform::authorizeToken(Owner& owner, const std::string&, Answered verified, Answered failed) {
    const bool isRefused = !tokenError.empty();
    RunLoop::instance().later(owner,
                              [answer = isRefused ? tokenError : userId(),
                               answered = isRefused ? std::move(failed) : std::move(verified)] { answered(answer); });
}

void SocialPlatform::push(Json payload, bool isIos) {
    if (!_listener) return;
    Listener& listener = *_listener;
    RunLoop::instance().later(
        listener, [&listener, payload = std::move(payload), isIos] { listener.pushReceived(payload, isIos); });
}
