#pragma once

#include <string>

#include "ui/WindowManager.h"

// Pages that show every control of the windows in each of its states: "controls", "friends", "rows", "loading",
// "celebration". False for any other name.
bool openControls(WindowManager& windows, const std::string& name);
