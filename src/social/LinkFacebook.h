#pragma once

#include <string_view>

#include "ui/OnResult.h"
#include "ui/WindowManager.h"

// Links the player with Facebook. Only one network can be linked: while that is Twitter, the question comes first and
// its link ends. The result is true once Facebook is linked, and doesn't come when the player would rather keep
// Twitter.
void linkFacebook(WindowManager& windows, RouteId route, std::string_view question, OnResult onResult);
