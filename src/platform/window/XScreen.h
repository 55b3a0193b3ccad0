#pragma once

struct SDL_Window;

// What the game has to do itself where its screen belongs to an X server; elsewhere it changes nothing.
namespace xScreen {

void bringToFront(SDL_Window* window);  // also one that is minimised, or on another workspace

}  // namespace xScreen
