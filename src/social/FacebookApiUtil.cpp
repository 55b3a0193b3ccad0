/*
 * Runs the login to Facebook and the linking of the account as one chain of callbacks. login()
 * listens to Sharing, logs out a session that is still open, and takes the new token to connect(),
 * which sends it through UserAPI; connected() or refused() deals with the answer. logout() enters
 * the same chain at connect() with an empty token. The paths meet in end(), which drops the
 * listeners, hides the overlay and hands over the result, so a new path has to end there too.
 */
#include "social/FacebookApiUtil.h"

#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/SettingAPI.h"
#include "api/UserAPI.h"
#include "data/ItemContext.h"
#include "media/texts/Friends.h"
#include "media/texts/Linking.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Sharing.h"
#include "social/FacebookManager.h"
#include "social/LinkDialogs.h"

namespace {

// Facebook's own page is seen to close before the game says or does anything.
constexpr int AFTER_QUIET_FAILURE_MS = 1000, AFTER_FAILURE_MS = 2000;

// The one login or logout that runs.
class FacebookLink : public Owner {
public:
    void login(WindowManager* windows, RouteId route, OnResult onResult) {
        begin(windows, route, std::move(onResult));
        Sharing& sharing = Sharing::instance();
        // Fails without a delay, since no page of Facebook has opened that would have to close
        // first.
        if (!sharing.isFacebookSupported()) return fail();
        sharing.addEventListener(Sharing::LOGGED_IN, *this, &FacebookLink::loggedIn);
        sharing.addEventListener(Sharing::LOGGED_OUT, *this, &FacebookLink::startLogin);
        sharing.addEventListener(Sharing::LOGIN_CANCELLED, *this, &FacebookLink::cancelled);
        sharing.addEventListener(Sharing::LOGIN_FAILED, *this, &FacebookLink::failed);
        // A link always asks the player anew.
        sharing.isLoggedIn() ? sharing.logout() : startLogin();
        _dialogs.showLoading();
    }

    void logout(WindowManager* windows, OnResult onResult) {
        begin(windows, RouteId::NONE, std::move(onResult));
        _dialogs.showLoading();
        connect("", false);
    }

private:
    void begin(WindowManager* windows, RouteId route, OnResult onResult) {
        FacebookManager::initFacebook();
        // Listeners left from an earlier login would answer this run's events as well. For a
        // logout this also keeps LOGGED_OUT from starting a login.
        stopListening();
        _dialogs.begin(windows);
        _route = route;
        _onResult = std::move(onResult);
    }
    void startLogin() { Sharing::instance().login(); }
    void stopListening() {
        Sharing& sharing = Sharing::instance();
        sharing.removeEventListener(Sharing::LOGGED_IN, *this, &FacebookLink::loggedIn);
        sharing.removeEventListener(Sharing::LOGGED_OUT, *this, &FacebookLink::startLogin);
        sharing.removeEventListener(Sharing::LOGIN_CANCELLED, *this, &FacebookLink::cancelled);
        sharing.removeEventListener(Sharing::LOGIN_FAILED, *this, &FacebookLink::failed);
    }

    void loggedIn() {
        stopListening();
        const std::string token = Sharing::instance().accessToken();
        // An empty token must not reach connect(), which would take it as the wish to unlink.
        token.empty() ? failLater() : connect(token, false);
    }
    void cancelled() { end(false); }
    void failed(const Event& event) {
        // any_cast on a pointer gives null for data of another type, which then counts as an
        // ordinary failure. The quiet code ends after 1000 ms without a word; the others bring a
        // dialog after 2000 ms.
        const auto* const failure = std::any_cast<Sharing::Failure>(&event.data);
        failure && failure->code == FacebookManager::QUIET_FAILURE ? endLater(AFTER_QUIET_FAILURE_MS) : failLater();
    }

    // isForced is false at first and turns true only when the player agrees to the question in
    // refused().
    void connect(const std::string& token, bool isForced) {
        const auto link = [token, isForced, route = static_cast<int>(_route)](UserAPI& api) {
            api.setFacebookID(token, isForced, route);
        };
        CallAPI::start(_dialogs.link(), UserAPI::getInstance(), link, [this, token](const CallAPI& call) {
            call.isCompleted() ? connected(call, !token.empty()) : refused(call.errorCode(), token);
        });
    }

    void connected(const CallAPI& call, bool isLinked) {
        SettingContext setting = SettingAPI::getInstance().getSetting();
        setting.fbConnect = isLinked;
        // Unlinking leaves twConnect as it is.
        if (isLinked) setting.twConnect = false;  // nobody has both
        ApiUtil::saveSetting(setting);
        if (!isLinked) {
            FacebookManager::dispatcher().dispatchEventWith(FacebookManager::CLOSE);
            if (Sharing::instance().isFacebookSupported()) Sharing::instance().logout();
            return end(false);
        }
        const auto gift = call.context<ItemContext>();
        FacebookManager::dispatcher().dispatchEventWith(FacebookManager::CONNECT);
        // No gift, or one with a count of 0, ends at once; with a count of 3, say, the result
        // waits for the dialog.
        if (!gift || gift->buyCount == 0) return end(true);
        _dialogs.tell(StringBuilder::facebookPresentTitle(), StringBuilder::facebookPresent(gift->buyCount),
                      [this] { end(true); });
    }

    void refused(const std::string& errorCode, const std::string& token) {
        const bool hasTwitter = errorCode == GameError::TWID_HAS_ALREADY;
        // Only these two codes lead to a question. Yes sends the same token again with force, no
        // ends quietly after 2000 ms.
        if (!hasTwitter && errorCode != GameError::FBID_HAS_ALREADY) return failLater();
        _dialogs.ask(StringBuilder::errorFacebookAlreadyTitle(),
                     hasTwitter ? StringBuilder::errorFacebookAlreadyTwitterMessage()
                                : StringBuilder::errorFacebookAlreadyMessage(),
                     [this, token](bool isYes) {
                         _dialogs.showLoading();
                         isYes ? connect(token, true) : endLater(AFTER_FAILURE_MS);
                     });
    }

    // The loading overlay stays until then, or a second login would begin that this end cuts off.
    void endLater(int milliseconds) {
        // An event that still comes during the wait must not start a second path to end().
        stopListening();
        RunLoop::instance().setTimer(_dialogs.link(), milliseconds, [this] { end(false); });
    }
    void failLater() {
        stopListening();
        RunLoop::instance().setTimer(_dialogs.link(), AFTER_FAILURE_MS, [this] { fail(); });
    }
    void fail() {
        _dialogs.fail(StringBuilder::errorFacebookLoginFailedTitle(), StringBuilder::errorFacebookLoginFailed(),
                      [this] { end(false); });
    }
    void end(bool isLinked) {
        stopListening();
        _dialogs.hideLoading();
        // The callback is taken out before it runs, so that it may begin another login, whose own
        // callback then isn't wiped.
        std::exchange(_onResult, {})(isLinked);
    }

    LinkDialogs _dialogs;
    RouteId _route = RouteId::NONE;
    OnResult _onResult;
};

FacebookLink& link() {
    // Lives until the program ends, so the callbacks that hold its this pointer stay valid while
    // they wait.
    static FacebookLink link;
    return link;
}

}  // namespace

void FacebookApiUtil::login(WindowManager* windowManager, RouteId route, OnResult onResult) {
    link().login(windowManager, route, std::move(onResult));
}

void FacebookApiUtil::logout(WindowManager* windowManager, OnResult onResult) {
    link().logout(windowManager, std::move(onResult));
}
