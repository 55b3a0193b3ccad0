#pragma once

#include <string>

#include "ui/WindowManager.h"

// Windows of the week's ranking stage whose turn comes seldom, with results that a player could have. False for a name that
// is none of them.
//
//   weekly                          the stage itself, as from its banner
//   weekly_result VALUE             a win with this time or sum, once the stage was opened
//   weekly_open, weekly_off, weekly_failed
//   weekly_clear time|money [best]  after a won play
//   weekly_overtake                 a friend was overtaken
//   weekly_prize ITEMS              of the country's ranking; 0 is that of friends
bool openWeeklyWindow(WindowManager& windows, const std::string& name, const std::string& text);
