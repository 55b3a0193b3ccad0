#pragma once

struct SDL_Window;

// When a player logs out, the screen may go before the game. Xlib then ends the program by a way that destroys what other
// threads still use, and SDL waits for ever for a Wayland compositor that has gone. Here what is on its way to the disk
// arrives there first, and then the game ends.
namespace lostScreen {

void endWithX();
void endIfCompositorHasGone(SDL_Window* window);  // to be asked before SDL is asked for events
void endIfHungUp(int socket);

}  // namespace lostScreen
