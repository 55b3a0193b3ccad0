#pragma once

struct SDL_Window;

// Hands what the system reports of fingers, mouse, keys and the window itself to the game.
namespace systemInput {

void poll(SDL_Window* window);
void fitStage(SDL_Window* window);  // to the size of the window

}  // namespace systemInput
