/*
 * Opens the feed dialog for a wall post, with a login before it where the player has none.
 * `postToWall` prepares Facebook, packs the texts into one post and either opens the dialog at
 * once or hands the post to `PostAfterLogin`. That object listens to `Sharing` until the login
 * succeeds, is cancelled, fails or runs out of time, and then drops itself. Where Facebook isn't
 * supported, there is just an error dialog.
 */
#include "social/FacebookManager.h"

#include "media/texts/Linking.h"
#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"
#include "social/LinkDialogs.h"
#include "ui/WindowManager.h"

namespace {

constexpr int LOGIN_TIMEOUT_MS = 30000;

// A post by a player who has to log in to Facebook first. That links no account.
class PostAfterLogin : public Owner {
public:
    PostAfterLogin(WindowManager* windows, Sharing::Post post) : _post(std::move(post)) {
        _dialogs.begin(windows);
        Sharing& sharing = Sharing::instance();
        sharing.addEventListener(Sharing::LOGGED_IN, *this, &PostAfterLogin::loggedIn);
        sharing.addEventListener(Sharing::LOGIN_CANCELLED, *this, &PostAfterLogin::end);
        sharing.addEventListener(Sharing::LOGIN_FAILED, *this, &PostAfterLogin::failed);
        // A login that brings no event within 30 seconds ends as a failed one, or this object
        // would wait for good.
        RunLoop::instance().setTimer(*this, LOGIN_TIMEOUT_MS, [this] { fail(); });
        sharing.login();
    }

    static void start(WindowManager* windows, Sharing::Post post) {
        // At most one post waits: a new one takes the place of the old, which is destroyed along
        // with its text.
        current() = make<PostAfterLogin>(windows, std::move(post));
    }

private:
    static Owned<PostAfterLogin>& current() {
        static Owned<PostAfterLogin> post;
        return post;
    }
    void loggedIn() {
        Sharing::instance().openFeedDialog(std::move(_post));
        end();
    }
    void failed(const Event& event) {
        const auto* const failure = std::any_cast<Sharing::Failure>(&event.data);
        // A failure without `Sharing::Failure` as its data leaves the pointer null and counts as
        // one to be told.
        failure && failure->code == FacebookManager::QUIET_FAILURE ? end() : fail();
    }
    void fail() {
        _dialogs.fail(StringBuilder::errorFacebookLoginFailedTitle(), StringBuilder::errorFacebookLoginFailed(), [] {});
        end();
    }
    // Destroys this object, so no member may be touched after the call.
    void end() { current().reset(); }

    Sharing::Post _post;
    LinkDialogs _dialogs;
};

}  // namespace

EventDispatcher& FacebookManager::dispatcher() {
    static EventDispatcher dispatcher;
    return dispatcher;
}

void FacebookManager::initFacebook() {
    Sharing& sharing = Sharing::instance();
    // An unsupported phone leaves the flag unset, so a later call tries again.
    if (_hasInitFacebook || !sharing.isFacebookSupported()) return;
    sharing.initFacebook(Settings::instance().text("facebook.appId"));
    _hasInitFacebook = true;
}

void FacebookManager::postToWall(WindowManager* windowManager, std::string name, std::string caption,
                                 std::string message, std::string description, std::string linkUrl,
                                 std::string imageUrl) {
    initFacebook();
    Sharing::Post post{std::move(name),        std::move(caption), std::move(message),
                       std::move(description), std::move(linkUrl), std::move(imageUrl)};
    if (Sharing::instance().isLoggedIn()) {
        Sharing::instance().openFeedDialog(std::move(post));
    } else if (Sharing::instance().isFacebookSupported()) {
        PostAfterLogin::start(windowManager, std::move(post));
    } else if (windowManager) {
        windowManager->showErrorDialog(StringBuilder::errorFacebookLoginFailed());
    }
}
