#pragma once

#include "ui/OnResult.h"
#include "ui/WindowManager.h"

// Links the player's account with Twitter. Without a window manager, as at the start, it asks with the system's dialogs.
class TwitterApiUtil : public Owner {
public:
    enum State {
        STATE_NONE,
        STATE_REQUEST_TOKEN,
        STATE_INVOKE,
        STATE_SET_AUTH,
        STATE_VERIFY_CREDENTIALS,
        STATE_GET_FOLLOWERS,
        STATE_GET_FRIENDS,
        STATE_UPDATE_TWITTER,
    };

    static TwitterApiUtil& instance();
    static bool checkNeedRestart();

    State state() const { return _state; }

    // The result tells whether the account is linked now: never after a logout.
    void login(WindowManager* windowManager, RouteId route, OnResult onResult);
    void logout(WindowManager* windowManager, RouteId route, OnResult onResult);

private:
    TwitterApiUtil() = default;

    State _state = STATE_NONE;
};
