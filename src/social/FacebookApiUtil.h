#pragma once

#include "ui/OnResult.h"
#include "ui/WindowManager.h"

// Links the player's account with Facebook. The result tells whether it is linked now: never after a logout.
struct FacebookApiUtil {
    static void login(WindowManager* windowManager, RouteId route, OnResult onResult);
    static void logout(WindowManager* windowManager, OnResult onResult);
};
