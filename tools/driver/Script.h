#pragma once

#include <iosfwd>
#include <string>

#include "ui/WindowManager.h"

// Plays a script, a line for each thing to do, with time moved by hand:
//
//   wait FRAMES
//   touch X Y                 a tap
//   drag X Y X Y …            a finger that goes from place to place
//   trace COLUMN ROW …        the same over cells of the field
//   play TURNS                the longest chains that there are
//   key back
//   dialog BUTTON             presses a button of the system's dialog, counted from 0
//   window yes|no             what the player will choose in the next window
//   picture FILE              what is seen now, as a PNG
class Script {
public:
    explicit Script(WindowManager& windows) : _windows(windows) {}

    bool run(std::istream& lines);  // false, and a message, for a line that makes no sense

private:
    bool perform(const std::string& line);

    WindowManager& _windows;
};
