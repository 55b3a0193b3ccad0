#pragma once

struct SDL_Window;

// What the game has to do itself where its screen belongs to an X server; elsewhere it changes nothing.
namespace xScreen {

// When a player logs out, the screen may go before the game. Xlib then ends the program by a way that destroys what other
// threads still use. From now on what is on its way to the disk arrives there first, and nothing is destroyed.
void endWellWithIt();

void bringToFront(SDL_Window* window);  // also one that is minimised, or on another workspace

}  // namespace xScreen
