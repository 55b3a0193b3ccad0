#include "platform/window/XScreen.h"

#include <SDL_syswm.h>

#include <cstdlib>

#include "platform/flow/Worker.h"

void xScreen::endWellWithIt() {
    XSetIOErrorHandler([](Display*) -> int {
        Worker::forDisk().finish();
        std::_Exit(EXIT_FAILURE);
    });
}

void xScreen::bringToFront(SDL_Window* window) {
    SDL_SysWMinfo system{};
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return;
    Display* const display = system.info.x11.display;
    constexpr long BY_THE_PLAYER = 2;
    XEvent wish{};
    wish.xclient.type = ClientMessage;
    wish.xclient.window = system.info.x11.window;
    wish.xclient.message_type = XInternAtom(display, "_NET_ACTIVE_WINDOW", False);
    wish.xclient.format = 32;
    wish.xclient.data.l[0] = BY_THE_PLAYER;
    XSendEvent(display, DefaultRootWindow(display), False, SubstructureNotifyMask | SubstructureRedirectMask, &wish);
    XFlush(display);
}
