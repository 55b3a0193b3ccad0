#pragma once

#include "ui/OnResult.h"
#include "ui/WindowManager.h"

// Links the player's account with Facebook, one link at a time. Without a window manager, as at the start, it speaks
// with the system's dialogs. The result tells whether the account is linked now: never after a logout.
struct FacebookApiUtil {
    static void login(WindowManager* windowManager, RouteId route, OnResult onResult);
    static void logout(WindowManager* windowManager, OnResult onResult);
};
