#pragma once

#include <memory>

#include "platform/drawing/Bitmap.h"

struct SDL_Window;

// The window on the desktop with its GPU, or the same without a screen. It
// hands fingers, mouse and keys to the game and shows each finished frame.
class Window {
public:
    struct Options {
        int width = 640;
        int height = 960;
        bool isHidden = false;  // drawn into memory only
    };

    explicit Window(const Options& options);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    void setIcon(Bitmap picture) const;  // for the task bar and the window's frame
    void bringToFront() const;
    void hide() const;
    bool isOpen() const { return _window != nullptr; }  // if not, it has said on stderr what is missing

private:
    SDL_Window* _window = nullptr;
    void* _context = nullptr;
};
