/*
 * Runs a link with Twitter as a chain of callbacks from begin to finish. attempt takes up stored
 * keys, or fetches a request token and opens the browser, whose answer onInvoke trades for access
 * keys. verify then checks the keys, connectTwitter tells the game server where needed, and the
 * lists of followers and friends are loaded and sent on. The waits for Twitter and for the browser
 * share _request, _timeout and the listeners, so a step clears the old wait with stopWaiting
 * before it sets up its own.
 */
#include "social/TwitterApiUtil.h"

#include <algorithm>
#include <iterator>
#include <limits>

#include "api/SettingAPI.h"
#include "api/UserAPI.h"
#include "data/DeviceInfo.h"
#include "data/ItemContext.h"
#include "data/tables/Setting.h"
#include "media/texts/Friends.h"
#include "media/texts/Linking.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Browser.h"
#include "platform/window/TouchInput.h"
#include "social/FacebookManager.h"
#include "social/TwitterManager.h"

namespace {

constexpr int BROWSER_COMES_MS = 10'000;             // at the latest
constexpr int CLICKS_BRING_GAME_TO_FRONT_MS = 1000;  // one click, or two out of habit
constexpr int REFUSAL_IS_SEEN_MS = 1000;

// Only these two statuses count as a verdict on the keys and lead to a new sign-in. Another
// failure, such as 500, says nothing about them and leaves them stored.
bool isRefusal(const HttpAnswer& answer) {
    return answer.status == 401 || answer.status == 403;
}

std::int64_t now() {
    return Clock::instance().sinceStart();
}

}  // namespace

TwitterApiUtil& TwitterApiUtil::instance() {
    static TwitterApiUtil util;
    return util;
}

bool TwitterApiUtil::checkNeedRestart() {
    // Asked only when no keys are stored and the browser would be needed; a link with stored keys
    // goes on without a restart.
    return DeviceInfo::manufacturer().find(DeviceInfo::IOS) != std::string::npos && FacebookManager::hasInitFacebook();
}

void TwitterApiUtil::login(WindowManager* windowManager, RouteId route, OnResult onResult) {
    begin(windowManager, route, std::move(onResult));
    attempt();
}

// The stored keys stay, so that the next link needs no browser.
void TwitterApiUtil::logout(WindowManager* windowManager, RouteId route, OnResult onResult) {
    begin(windowManager, route, std::move(onResult));
    // Empty keys are the sign for unlinking: connectTwitter sends them, and connected sees them
    // and finishes with false.
    _twitter.accessToken = {};
    connectTwitter(false);
}

void TwitterApiUtil::begin(WindowManager* windowManager, RouteId route, OnResult onResult) {
    // Comes first, so that a timer, request or listener of an earlier link can't act on the state
    // set below.
    stopWaiting();
    _dialogs.begin(windowManager);
    _route = route;
    _onResult = std::move(onResult);
    _hasRetried = false;
    _state = STATE_NONE;
}

void TwitterApiUtil::attempt() {
    _dialogs.showLoading();
    // Starts from an empty connection, since a second attempt would otherwise carry over the
    // refused keys.
    _twitter = {};
    if (!_twitter.isPossible()) return fail(StringBuilder::errorTwitterLoginFailed());
    const UserAPI::Token stored = UserAPI::getInstance().getAccessToken();
    _twitter.accessToken = {stored.key, stored.secret};
    // Stored keys skip the request token and the browser altogether.
    if (!_twitter.accessToken.isEmpty()) return verify();
    if (checkNeedRestart()) {
        return _dialogs.fail(StringBuilder::needRestartTitle(), StringBuilder::needRestartMessage(),
                             [this] { finish(false); });
    }
    _state = STATE_REQUEST_TOKEN;
    askTwitter(_twitter.authorize2(), [this](const HttpAnswer& answer) {
        if (!answer.isDone()) return unreachable();
        _twitter.setRequestToken(answer.body);
        openPage();
    });
}

// Either the answer moves things on or the end of the time does, which counts as no answer.
void TwitterApiUtil::askTwitter(const HttpRequest& request, Answered answered) {
    // Both outcomes call stopWaiting before they pass the answer on. That cancels the rival
    // outcome, so answered runs once, and it must come first because answered often starts the
    // next askTwitter, whose new timer and request would be cancelled by a later call.
    stopWaiting();
    _timeout = RunLoop::instance().setTimer(*this, TWITTER_OPERATION_TIMEOUT_MS, [this, answered] {
        stopWaiting();
        // An empty answer stands for the timeout, so callers handle it in the same branch as a
        // failed request.
        answered({});
    });
    _request = Http::instance().send(*this, request, [this, answered](const HttpAnswer& answer) {
        stopWaiting();
        answered(answer);
    });
}

void TwitterApiUtil::stopWaiting() {
    RunLoop& loop = RunLoop::instance();
    // The ids are set to zero as they are taken, so a repeated call finds nothing left to cancel.
    loop.cancelTimer(std::exchange(_timeout, 0));
    if (const int request = std::exchange(_request, 0)) Http::instance().close(request);
    loop.removeEventListener(RunLoop::INVOKE, *this, &TwitterApiUtil::onInvoke);
    loop.removeEventListener(RunLoop::ACTIVATE, *this, &TwitterApiUtil::onActivate);
    loop.removeEventListener(RunLoop::DEACTIVATE, *this, &TwitterApiUtil::onDeactivate);
    TouchInput::instance().removeEventListener(TouchInput::ANYWHERE, *this, &TwitterApiUtil::onTouch);
}

// There is no end to this wait but an answer of the page, or a touch of who has come back without one. Where no window
// system tells that he was away, he has some time to go there.
void TwitterApiUtil::openPage() {
    const std::string page = _twitter.authorizationPage();
    if (page.empty()) return fail(StringBuilder::errorTwitterLoginFailed());
    _state = STATE_INVOKE;
    _tokenArrived = now();
    // With the page opened at 5000 ms, a touch gives up the link only from 15000 ms on, unless
    // onDeactivate or onActivate moves that limit first.
    _touchEndsFrom = now() + BROWSER_COMES_MS;
    RunLoop& loop = RunLoop::instance();
    // The listeners are registered before the browser opens, so that leaving the game and a quick
    // answer are both noticed.
    loop.addEventListener(RunLoop::INVOKE, *this, &TwitterApiUtil::onInvoke);
    loop.addEventListener(RunLoop::ACTIVATE, *this, &TwitterApiUtil::onActivate);
    loop.addEventListener(RunLoop::DEACTIVATE, *this, &TwitterApiUtil::onDeactivate);
    TouchInput::instance().addEventListener(TouchInput::ANYWHERE, *this, &TwitterApiUtil::onTouch);
    Browser::instance().open(page, *this, [this, page](bool isTaken) {
        // The browser may report after this link has ended or another has begun. Comparing the
        // page as well as the state keeps a late report from failing a newer link.
        const bool isAwaited = _state == STATE_INVOKE && _twitter.authorizationPage() == page;
        if (!isTaken && isAwaited) fail(StringBuilder::errorTwitterLoginFailed());
    });
}

void TwitterApiUtil::onDeactivate() {
    // While the player is away no touch can reach this limit; onActivate sets a real one again.
    _touchEndsFrom = std::numeric_limits<std::int64_t>::max();
}

// A click that only brings the game back in front of the browser gives nothing up.
void TwitterApiUtil::onActivate() {
    // Back at 60000 ms, a touch at 60400 is ignored and one at 61200 ends the link.
    _touchEndsFrom = now() + CLICKS_BRING_GAME_TO_FRONT_MS;
}

void TwitterApiUtil::onTouch() {
    // Giving up is the player's own choice, so it finishes without an error message.
    if (TouchInput::instance().earliest() >= _touchEndsFrom) finish(false);
}

void TwitterApiUtil::onInvoke(const Event& event) {
    const auto* const arguments = std::any_cast<std::vector<std::string>>(&event.data);
    // any_cast gives null when the event carries another type, and such an event is ignored like
    // an empty list. The wait goes on in these cases, since the listeners are still registered.
    if (now() - _tokenArrived < INVOKE_IGNORE_MS || !arguments || arguments->empty()) return;
    const std::string& address = arguments->front();
    // Without a question mark find gives npos, which min turns into the full length: the whole
    // address is then compared and the values come out empty.
    const std::size_t mark = std::min(address.find('?'), address.size());
    if (address.substr(0, mark) != OAuthTwitterConnection2::callbackAddress()) return;
    auto values = readValues(std::string_view(address).substr(std::min(mark + 1, address.size())));
    // A consent names its request token in oauth_token, a refusal in denied. Either must match the
    // token of this link.
    const std::string question = values.contains("oauth_token") ? values["oauth_token"] : values["denied"];
    if (question != _twitter.requestToken().key) return;  // of another page, or of none

    // From here on a second answer or a touch changes nothing, as their listeners are gone.
    stopWaiting();
    if (values["oauth_verifier"].empty()) {
        // Kept in _timeout, so that a new link begun within this second cancels it through
        // stopWaiting.
        _timeout = RunLoop::instance().setTimer(*this, REFUSAL_IS_SEEN_MS, [this] { finish(false); });
        return;
    }
    _state = STATE_SET_AUTH;
    askTwitter(_twitter.accessTokenRequest(values["oauth_verifier"]), [this](const HttpAnswer& answer) {
        if (!answer.isDone()) return fail(StringBuilder::errorTwitterLoginFailed());
        _twitter.accessToken = OAuthTwitterConnection2::readToken(answer.body);
        // Keys that can't be read end the link without a dialog, unlike a failed request just
        // above.
        _twitter.accessToken.isEmpty() ? finish(false) : verify();
    });
}

// The server hears of new keys, and at each start of those that it may have lost.
void TwitterApiUtil::verify() {
    _state = STATE_VERIFY_CREDENTIALS;
    askTwitter(_twitter.verifyCredentials2(), [this](const HttpAnswer& answer) {
        // Checked before anything else, so that refused keys aren't mistaken for a missing
        // network, which would leave them stored.
        if (isRefusal(answer)) return retryOrFinish();
        const auto account = answer.isDone() ? Json::parse(answer.body) : std::nullopt;
        // An answer that isn't JSON, such as a login page of a wireless network, is treated like
        // no answer.
        if (!account) return unreachable();
        _nickname = (*account)["name"].toText();
        _iconUrl = (*account)["profile_image_url"].toText();
        const bool isStored = UserAPI::getInstance().getAccessToken().key == _twitter.accessToken.key;
        // The server call is skipped only if the setting says linked, the stored keys are these,
        // and the route isn't TITLE. Keys fresh from the browser differ from the stored ones and
        // so go to the server.
        const bool isLinked = SettingAPI::getInstance().getSetting().twConnect && isStored && _route != RouteId::TITLE;
        isLinked ? getFollowers() : connectTwitter(false);
    });
}

void TwitterApiUtil::connectTwitter(bool isForced) {
    _dialogs.showLoading();
    // The token is copied into the call, so that it doesn't depend on later changes to _twitter.
    const UserAPI::Token token{_twitter.accessToken.key, _twitter.accessToken.secret};
    const auto link = [token, isForced, route = static_cast<int>(_route)](UserAPI& api) {
        api.setAccessToken(token, isForced, route);
    };
    CallAPI::start(_dialogs.link(), UserAPI::getInstance(), link,
                   [this](const CallAPI& call) { call.isCompleted() ? connected(call) : refused(call.errorCode()); });
}

void TwitterApiUtil::connected(const CallAPI& call) {
    // Reads which way the call went from the keys that were sent, so nothing may clear _twitter
    // while the call is open.
    const bool isLinked = !_twitter.accessToken.isEmpty();
    setTWConnect(isLinked);
    if (!isLinked) {
        TwitterManager::dispatcher().dispatchEventWith(TwitterManager::CLOSE);
        return finish(false);
    }
    const auto gift = call.context<ItemContext>();
    if (gift && gift->buyCount > 0) {
        _dialogs.tell(StringBuilder::twitterPresentTitle(), StringBuilder::twitterPresent(gift->buyCount),
                      [this] { getFollowers(); });
    } else {
        getFollowers();
    }
    // Listeners hear of the link while followers are still loading or the gift dialog is open,
    // thus before the result is given.
    TwitterManager::dispatcher().dispatchEventWith(TwitterManager::CONNECT);
}

void TwitterApiUtil::refused(const std::string& errorCode) {
    if (errorCode == GameError::TW_INVALID_TOKEN) return retryOrFinish();
    if (errorCode == GameError::TW_RATE_LIMIT) return fail(StringBuilder::errorTwitterRateLimit());
    const bool hasFacebook = errorCode == GameError::FBID_HAS_ALREADY;
    // Two errors mean that an account is already tied elsewhere and lead to a question; what isn't
    // known here counts as unreachable.
    if (!hasFacebook && errorCode != GameError::TWID_HAS_ALREADY) return unreachable();
    _dialogs.ask(
        StringBuilder::errorTwitterAlreadyTitle(),
        hasFacebook ? StringBuilder::errorTwitterAlreadyFacebookMessage() : StringBuilder::errorTwitterAlreadyMessage(),
        [this](bool isYes) { isYes ? connectTwitter(true) : unlinkInstead(); });
}

void TwitterApiUtil::setTWConnect(bool isLinked) const {
    SettingContext setting = SettingAPI::getInstance().getSetting();
    setting.twConnect = isLinked;
    if (isLinked) setting.fbConnect = false;  // nobody has both
    Setting::saveFromContext(setting);
}

void TwitterApiUtil::getFollowers() {
    _dialogs.showLoading();
    _state = STATE_GET_FOLLOWERS;
    _followers.clear();
    _cursors.clear();
    // In Twitter's lists the cursor "-1" asks for the first page and "0" says that none follows.
    loadIds(&OAuthTwitterConnection2::loadFollowers2, _followers, "-1", [this] { getFriends(); });
}

void TwitterApiUtil::getFriends() {
    _state = STATE_GET_FRIENDS;
    _friends.clear();
    _cursors.clear();
    loadIds(&OAuthTwitterConnection2::loadFriends2, _friends, "-1", [this] { updateTwitter(); });
}

// When a page doesn't come, what is there has to do.
void TwitterApiUtil::loadIds(IdsPage page, Ids& ids, const std::string& cursor, std::function<void()> then) {
    _cursors.insert(cursor);
    askTwitter((_twitter.*page)(cursor), [this, page, &ids, then = std::move(then)](const HttpAnswer& answer) {
        const Json list = answer.isDone() ? Json::parse(answer.body).value_or(Json()) : Json();
        for (const Json& id : list["ids"].elements()) ids.insert(id.toText());
        const std::string next = list["next_cursor_str"].toText();
        const bool isLast = !list.contains("ids") || next.empty() || next == "0" || _cursors.contains(next);
        isLast ? then() : loadIds(page, ids, next, then);
    });
}

void TwitterApiUtil::updateTwitter() {
    _state = STATE_UPDATE_TWITTER;
    std::vector<std::string> mutual;
    // Works because both sets are sorted alike. Followers 1, 2, 3 and friends 2, 3, 4 give 2 and
    // 3.
    std::ranges::set_intersection(_followers, _friends, std::back_inserter(mutual));
    const auto update = [this, mutual](UserAPI& api) { api.updateTwitter(_nickname, _iconUrl, mutual); };
    CallAPI::start(_dialogs.link(), UserAPI::getInstance(), update, [this](const CallAPI& call) {
        // Only TW_NO_AUTH undoes the success. With other errors the account is linked all the
        // same, and just the friends weren't passed on.
        const bool isRefused = call.errorCode() == GameError::TW_NO_AUTH;
        isRefused ? fail(StringBuilder::errorTwitterLoginFailed()) : finish(true);
    });
}

// Twitter no longer knows the keys. The player may sign in anew, once.
void TwitterApiUtil::retryOrFinish() {
    // The keys go before attempt runs; if it found them again, it would verify the same refused
    // ones and never reach the browser.
    UserAPI::getInstance().deleteAccessTokenFromLocal();
    // The first refusal finds false and tries again, the second finds true and ends in the dialog.
    // Only begin resets the flag.
    if (!std::exchange(_hasRetried, true)) return attempt();
    _dialogs.fail(StringBuilder::errorTwitterLoginFailedTitle(), StringBuilder::errorTwitterLoginFailed(),
                  [this] { unlinkInstead(); });
}

void TwitterApiUtil::unlinkInstead() {
    UserAPI::getInstance().deleteAccessTokenFromLocal();
    _twitter.accessToken = {};
    connectTwitter(false);
}

// Nobody has to be told at each start that there is no network: the link stays as it was.
void TwitterApiUtil::unreachable() {
    _dialogs.isAtStart() ? finish(false) : fail(StringBuilder::errorTwitterLoginFailed());
}

void TwitterApiUtil::fail(const std::string& message) {
    // Waiting stops before the dialog opens, so that no late answer moves the link on behind it.
    // The result is given only when the dialog closes.
    stopWaiting();
    _dialogs.fail(StringBuilder::errorTwitterLoginFailedTitle(), message, [this] { finish(false); });
}

void TwitterApiUtil::finish(bool isLinked) {
    stopWaiting();
    _dialogs.hideLoading();
    _twitter = {};
    _state = STATE_NONE;
    // The callback is taken out last, with the state already cleared, so that it may begin another
    // link at once without having it overwritten here.
    std::exchange(_onResult, {})(isLinked);
}
