#pragma once

// The databases of a player who has never played, in memory. They are made when the game first asks for them.
namespace newPlayer {

void begin();
void reach(
    int level);     // all before it are won, with one to three stars, the gates are open, and no page or offer waits
void beginAgain();  // as if nothing had been played since

}  // namespace newPlayer
