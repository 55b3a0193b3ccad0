#pragma once

#include <set>

#include "api/CallAPI.h"
#include "platform/network/Http.h"
#include "social/LinkDialogs.h"
#include "social/OAuthTwitterConnection2.h"
#include "ui/OnResult.h"
#include "ui/WindowManager.h"

// Links the player's account with Twitter: he signs in there in his browser, the game server hears of it, and learns
// whom he follows. Without a window manager, as at the start, it speaks with the system's dialogs. One link at a time.
class TwitterApiUtil : public Owner {
public:
    enum State {
        STATE_NONE,
        STATE_REQUEST_TOKEN,
        STATE_INVOKE,  // the browser asks the player
        STATE_SET_AUTH,
        STATE_VERIFY_CREDENTIALS,
        STATE_GET_FOLLOWERS,
        STATE_GET_FRIENDS,
        STATE_UPDATE_TWITTER,
    };
    static constexpr int TWITTER_OPERATION_TIMEOUT_MS = 30000;  // for each answer of Twitter
    static constexpr int INVOKE_IGNORE_MS = 1000;               // nobody agrees sooner

    static TwitterApiUtil& instance();
    static bool checkNeedRestart();

    State state() const { return _state; }

    // The result tells whether the account is linked now: never after a logout.
    void login(WindowManager* windowManager, RouteId route, OnResult onResult);
    void logout(WindowManager* windowManager, RouteId route, OnResult onResult);

private:
    using Answered = std::function<void(const HttpAnswer&)>;
    using Ids = std::set<std::string>;

    TwitterApiUtil() = default;

    void begin(WindowManager* windowManager, RouteId route, OnResult onResult);
    void attempt();
    void askTwitter(const HttpRequest& request, Answered answered);

    // The player in his browser.
    void openPage();
    void onInvoke(const Event& event);
    void onTouch();
    void onActivate();
    void onDeactivate();
    void stopWaiting();

    void verify();
    void connectTwitter(bool isForced);
    void connected(const CallAPI& call);
    void refused(const std::string& errorCode);
    void setTWConnect(bool isLinked) const;

    void getFollowers();
    void getFriends();
    using IdsPage = HttpRequest (OAuthTwitterConnection2::*)(const std::string& cursor) const;
    void loadIds(IdsPage page, Ids& ids, const std::string& cursor, std::function<void()> then);
    void updateTwitter();

    void retryOrFinish();
    void unlinkInstead();
    void unreachable();
    void fail(const std::string& message);
    void finish(bool isLinked);

    State _state = STATE_NONE;
    LinkDialogs _dialogs;
    RouteId _route = RouteId::NONE;
    OnResult _onResult;
    OAuthTwitterConnection2 _twitter;
    std::int64_t _tokenArrived = 0, _touchEndsFrom = 0;  // milliseconds since the start
    bool _hasRetried = false;
    int _request = 0, _timeout = 0;
    std::string _nickname, _iconUrl;
    Ids _followers, _friends;
    std::set<std::string> _cursors;  // of the pages that were asked for; lists may lead in a circle
};
