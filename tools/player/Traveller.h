#pragma once

#include <functional>

#include "platform/drawing/Sprite.h"

class BaseWindow;

// Plays the game as a new player does: from the title on, by touches only, level after level with all that opens between.
// In a window on his way he takes the largest button, any other one he closes; when nothing came of it he tries the next.
// Without lives he waits for one.
class Traveller : public Owner {
public:
    std::function<void(const BaseWindow&)> onWindow;  // one that has come and is looked at

    // False when he has not won the level after so many touches.
    bool travelTo(int level, int touches = 4000);
    bool openMap(int touches = 200);  // with no window over it

private:
    void act();
    void answer(Ref<BaseWindow> window);
    void tapHead();  // the cell at which the player stands

    Ref<BaseWindow> _last;
    std::size_t _attempt = 0;
};
