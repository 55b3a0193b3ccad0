#pragma once

#include <string_view>

#include "media/SpecialStageTextureManager.h"
#include "ui/ScrollList.h"

class BaseWindow;

// What the windows with the courses and with the levels of an event have in common.
namespace eventList {

constexpr double TOP = 100;

// The event's lettering, and below the list whom its pictures belong to, if it says so. Gives the height that is left.
double addTitle(BaseWindow& window);
void tellFailure(BaseWindow& window, std::string_view text);

}  // namespace eventList
