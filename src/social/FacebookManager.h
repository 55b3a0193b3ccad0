#pragma once

#include <string>

#include "platform/flow/EventDispatcher.h"
#include "platform/services/Sharing.h"

class WindowManager;

// Prepares the phone's way to Facebook, posts to the player's feed, and tells that a link was made or dropped.
class FacebookManager {
public:
    static inline const EventType CONNECT{"connect"}, CLOSE{"close"};

    static constexpr int QUIET_FAILURE = 9001;  // of a login of which nobody needs to be told

    FacebookManager() = delete;

    static void initialize() { dispatcher(); }
    static EventDispatcher& dispatcher();

    static void initFacebook();  // once in a run, as soon as the phone can
    static bool hasInitFacebook() { return _hasInitFacebook; }

    static void postToWall(WindowManager* windowManager, std::string name, std::string caption, std::string message,
                           std::string description, std::string linkUrl = {}, std::string imageUrl = {});

private:
    static inline bool _hasInitFacebook = false;
};
