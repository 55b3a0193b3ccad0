#pragma once

#include <functional>
#include <string>

#include "app/FirstLevels.h"

// Plays of one turn after another, an interrupted one first. Each is won, lost or left, and has its score by that. What
// happens is said as the player learns of it, with the start time of the play: "try" and its score when it begins, "open" when
// he can trace a chain, "kept" when it is won; "lost" has the lives that the play before has cost.
class ShortPlays : public Owner {
public:
    using Say = std::function<void(const std::string&)>;

    ShortPlays(int seed, Say say);

    static void countLives(const Say& say);  // and gives all back

    [[noreturn]] void play();
    void playOnce();

private:
    void look();

    Say _say;
    FirstLevels _levels;
    std::int64_t _tried = 0, _open = 0, _kept = 0;
};
