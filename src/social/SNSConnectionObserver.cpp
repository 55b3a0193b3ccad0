/*
 * Compares the player's stored links with those of the last check, and carries out what he decides
 * when they differ. update() sets the starting point, the two checks put a difference into _state,
 * and a timer begun by ready() asks once the map is free. The answer runs through answered(),
 * run() and start() to finish(), with an unlinking and a pause in between where needed. _isAsking
 * covers that whole path, so that no second question starts meanwhile. _state outlives a question
 * that was broken off.
 */
#include "social/SNSConnectionObserver.h"

#include <SQLiteCpp/Exception.h>

#include <cstdio>

#include "api/ApiUtil.h"
#include "api/SettingAPI.h"
#include "data/DeviceInfo.h"
#include "data/SelfStatus.h"
#include "data/tables/Update.h"
#include "data/tables/User.h"
#include "platform/flow/RunLoop.h"
#include "social/FacebookApiUtil.h"
#include "social/TwitterApiUtil.h"
#include "ui/IRootView.h"
#include "ui/ISceneManager.h"
#include "ui/Loading.h"
#include "ui/WindowManager.h"

namespace {

constexpr int SCENEWATCHER_TIMEOUT_MS = 1000;
constexpr int BETWEEN_UNLINK_AND_LINK_MS = 2000;

snsConflict::Ids idsOf(const UserContext& player) {
    return {player.twID, player.fbID};
}

bool isOnMap() {
    return IRootView::instance().newSceneId() == SceneId::MAP;
}

}  // namespace

SNSConnectionObserver& SNSConnectionObserver::instance() {
    static SNSConnectionObserver observer;
    return observer;
}

// Has to come before the first check. With nothing remembered, an id that was in the row all along
// would look like a new link.
void SNSConnectionObserver::update() {
    _memid = SelfStatus::getInstance().memid();
    _remembered = idsOf(User::getCtx(_memid));
    _state = STATE_NONE;
    findCurrentConnection();
}

void SNSConnectionObserver::findCurrentConnection() {
    // Twitter is named where both ids are present.
    _currentConnection = !_remembered.twitter.empty()    ? CURRENT_CONNECTION_TWITTER
                         : !_remembered.facebook.empty() ? CURRENT_CONNECTION_FACEBOOK
                                                         : CURRENT_CONNECTION_NONE;
}

void SNSConnectionObserver::checkConflict() {
    try {
        const snsConflict::Ids row = idsOf(User::getCtx(SelfStatus::getInstance().memid()));
        const SettingContext setting = SettingAPI::getInstance().getSetting();
        if (DeviceInfo::isDeskTop()) {
            _state = STATE_NONE;
        } else if (_state == STATE_NONE) {
            // A state that still waits for its question isn't overwritten by a later check.
            _state = snsConflict::between(_remembered, row, setting);
        }
        // The next check measures from this row, also when a state was already waiting.
        _remembered = row;
    } catch (const SQLite::Exception& error) {
        // The exception comes before any assignment, so _state and _remembered are still those of
        // the last good check.
        std::fprintf(stderr, "The links of the player can't be read: %s\n", error.what());
    }
}

bool SNSConnectionObserver::checkConflictAfterUpdateUserContext(const Json& data) {
    using Kind = snsConflict::Finding::Kind;
    // While a state is waiting the answer isn't searched. The empty finding has the kind NONE, so
    // neither branch below applies.
    const snsConflict::Finding found =
        _state == STATE_NONE ? snsConflict::findPerson(data, _memid) : snsConflict::Finding();
    try {
        const std::string& memid = SelfStatus::getInstance().memid();
        const UserContext player = User::getCtx(memid);
        const bool isSame =
            found.ids.twitter == player.twID && found.ids.facebook == player.fbID && found.iconUrl == player.iconURL;
        if (found.kind == Kind::OTHER) {
            // The result may be NONE as well; then checkConflict() below still compares the
            // player's own row.
            _state = snsConflict::withFriend(found.ids, idsOf(player), SettingAPI::getInstance().getSetting());
        } else if (found.kind == Kind::OWN && !isSame) {
            // Only the row is written here, not _state. The change shows when the row is compared
            // with what is remembered.
            User().update({{"memid", memid}},
                          {{"fbid", found.ids.facebook}, {"twid", found.ids.twitter}, {"icon_url", found.iconUrl}});
        }
    } catch (const SQLite::Exception& error) {
        std::fprintf(stderr, "The links of the player can't be kept: %s\n", error.what());
    }
    // Has to follow the update of the row. If "7" was remembered for Twitter and the player's own
    // record came without ids, the row is now empty and the state becomes STATE_TWITTER_CANCEL.
    checkConflict();
    return _state != STATE_NONE;
}

void SNSConnectionObserver::ready() {
    // Zero means that no timer runs, so a second call doesn't start another one.
    if (_timer == 0) {
        _timer = RunLoop::instance().setTimer(*this, CHECK_INTERVAL_MS, [this] { look(); }, true);
    }
}

void SNSConnectionObserver::destroy() {
    // Setting the number back to zero lets ready() start the timer again.
    RunLoop::instance().cancelTimer(std::exchange(_timer, 0));
}

void SNSConnectionObserver::look() {
    if (!_isAsking && _state != STATE_NONE && isOnMap() && !IRootView::instance().isRankingShowing()) ask();
}

void SNSConnectionObserver::operationAfterConnection() {
    ApiUtil::updateMessageBadge();
    Update().update({{"memid", SelfStatus::getInstance().memid()}}, {{"latest_friend_synced", 0}});
}

// The continuation is stored before asking, because ask() goes straight to finish() when there is
// nothing to ask, and calls it from there.
void SNSConnectionObserver::showDialog(Owner& owner, std::function<void()> continuation) {
    _waiting = owner;
    _continuation = std::move(continuation);
    ask();
}

void SNSConnectionObserver::ask() {
    WindowManager* const windows = IRootView::instance().frontWindows();
    const snsConflict::Question question = snsConflict::question(_state);
    if (!windows || question.text.empty()) return finish();
    // Whoever loads something under the overlay has asked for this; nothing could be tapped.
    Loading::instance().ignoreHide = false;
    Loading::instance().hide();
    // Set before the window is shown, since answered() ignores an answer while this is false.
    _isAsking = true;
    const auto onResult =
        OnResult::with<int>(*this, [this](bool isSubmitted, int chosen) { answered(isSubmitted, chosen); });
    question.isChoice ? windows->showSNSReconnectConfirmWindow(question.text, onResult)
                      : windows->showSNSConnectCancelConfirmWindow(question.text, onResult);
    RunLoop::instance().cancelTimer(_sceneWatcher);
    _sceneWatcher = RunLoop::instance().setTimer(*this, SCENEWATCHER_TIMEOUT_MS, [this] { watchScene(); }, true);
}

// A switch of the scene takes the question away. It comes again on the map.
void SNSConnectionObserver::watchScene() {
    const WindowManager* const windows = IRootView::instance().frontWindows();
    // finish() doesn't touch _state, which is why look() can ask again later. A waiting
    // continuation runs now all the same, without an answer.
    if (!isOnMap() && (!windows || windows->windowCount() == 0)) finish();
}

void SNSConnectionObserver::answered(bool isSubmitted, int chosen) {
    // The question may have been ended by watchScene() already; an answer after that changes
    // nothing.
    if (!_isAsking) return;
    // The watcher must not end the question while the operation runs. _isAsking stays true until
    // finish() and keeps look() quiet.
    RunLoop::instance().cancelTimer(std::exchange(_sceneWatcher, 0));
    run(operationFor(_state, isSubmitted, chosen));
}

SNSConnectionObserver::Operation SNSConnectionObserver::operationFor(std::string_view state, bool isSubmitted,
                                                                     int chosen) {
    const SettingContext setting = SettingAPI::getInstance().getSetting();
    if (snsConflict::question(state).isChoice) {
        if (isSubmitted) return chosen == 1 ? Operation::FBON : Operation::TWON;
        // Neither network was wanted, so the one that is on is unlinked, Facebook before Twitter.
        return setting.fbConnect ? Operation::FBOFF : setting.twConnect ? Operation::TWOFF : Operation::NONE;
    }
    const bool isTwitter = state.starts_with("STATE_TWITTER");
    if (isSubmitted) return isTwitter ? Operation::TWON : Operation::FBON;
    // A refusal about one network falls back on the other if that is on. For STATE_TWITTER_CANCEL
    // with Facebook on this gives FBON, without it TWOFF.
    if (isTwitter) return setting.fbConnect ? Operation::FBON : Operation::TWOFF;
    return setting.twConnect ? Operation::TWON : Operation::FBOFF;
}

// What is linked by now is unlinked first.
void SNSConnectionObserver::run(Operation operation) {
    WindowManager* const windows = IRootView::instance().frontWindows();
    const SettingContext setting = SettingAPI::getInstance().getSetting();
    const bool isLink = operation == Operation::TWON || operation == Operation::FBON;
    const auto startLater = [this, operation] {
        RunLoop::instance().setTimer(*this, BETWEEN_UNLINK_AND_LINK_MS, [this, operation] { start(operation); });
    };
    const OnResult then{*this, startLater};
    // Decides which one goes when both are on: the one that isn't wanted. FBON then logs out of
    // Twitter, TWON out of Facebook. With a single one on, that one is logged out, even if it is
    // the one to be linked again.
    const bool isTwitterFirst = operation == Operation::FBON || !setting.fbConnect;
    if (isLink && setting.twConnect && isTwitterFirst) {
        return TwitterApiUtil::instance().logout(windows, RouteId::MAP, then);
    }
    if (isLink && setting.fbConnect) return FacebookApiUtil::logout(windows, then);
    // Unlinking, or linking while nothing is on, needs no step before it.
    start(operation);
}

void SNSConnectionObserver::start(Operation operation) {
    WindowManager* const windows = IRootView::instance().frontWindows();
    const OnResult ended{*this, [this] {
                             // The question is settled: look() won't repeat it, and the next check
                             // may raise a new state.
                             _state = STATE_NONE;
                             finish();
                         }};
    switch (operation) {
    case Operation::TWON: return TwitterApiUtil::instance().login(windows, RouteId::MAP, ended);
    case Operation::TWOFF: return TwitterApiUtil::instance().logout(windows, RouteId::MAP, ended);
    case Operation::FBON: return FacebookApiUtil::login(windows, RouteId::MAP, ended);
    case Operation::FBOFF: return FacebookApiUtil::logout(windows, ended);
    case Operation::NONE: return ended(true);
    }
}

void SNSConnectionObserver::finish() {
    _isAsking = false;
    RunLoop::instance().cancelTimer(std::exchange(_sceneWatcher, 0));
    findCurrentConnection();
    if (SettingAPI::getInstance().getSetting().isLinked()) operationAfterConnection();
    // Taken out before the call, so that the continuation may itself call showDialog() without its
    // new function being lost.
    const auto continuation = std::exchange(_continuation, {});
    // Dropped without a call if the owner who asked no longer exists.
    if (continuation && _waiting) continuation();
}
