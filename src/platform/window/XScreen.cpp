/*
 * Brings the window to the front by messages to the X window manager: first to switch to the
 * window's workspace, if it is on a single one, then to activate it. Under another video system it
 * returns before it uses X.
 */
#include "platform/window/XScreen.h"

#include <SDL_syswm.h>
#include <X11/Xatom.h>

#include <memory>
#include <optional>

namespace {

void askWindowManager(Display* display, Window about, const char* wish, long detail) {
    XEvent event{};
    event.xclient.type = ClientMessage;
    event.xclient.window = about;
    event.xclient.message_type = XInternAtom(display, wish, False);
    event.xclient.format = 32;
    event.xclient.data.l[0] = detail;
    // Window managers listen on the root window with these masks, so the message goes there even
    // when it is about another window.
    XSendEvent(display, DefaultRootWindow(display), False, SubstructureNotifyMask | SubstructureRedirectMask, &event);
}

std::optional<long> workspaceOf(Display* display, Window window) {
    Atom type = None;
    int format = 0;
    unsigned long count = 0, left = 0;
    unsigned char* value = nullptr;
    XGetWindowProperty(display, window, XInternAtom(display, "_NET_WM_DESKTOP", False), 0, 1, False, XA_CARDINAL, &type,
                       &format, &count, &left, &value);
    // Xlib allocates the value, and this frees it on each way out.
    const std::unique_ptr<unsigned char, decltype(&XFree)> owned(value, &XFree);
    constexpr long ON_ALL = 0xFFFFFFFF;
    if (type != XA_CARDINAL || format != 32 || count != 1) return {};
    // Xlib delivers 32-bit values as longs, which may be wider and carry the sign along; the mask
    // cuts them back, so that the comparison with ON_ALL holds.
    const long workspace = *reinterpret_cast<const long*>(value) & ON_ALL;
    return workspace == ON_ALL ? std::nullopt : std::optional(workspace);
}

}  // namespace

void xScreen::bringToFront(SDL_Window* window) {
    SDL_SysWMinfo system{};
    // SDL wants to know for which version of the struct it fills it in.
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return;
    Display* const display = system.info.x11.display;
    const Window game = system.info.x11.window;
    // Some window managers would else leave the player where he is.
    if (const auto workspace = workspaceOf(display, game)) {
        askWindowManager(display, DefaultRootWindow(display), "_NET_CURRENT_DESKTOP", *workspace);
    }
    constexpr long BY_THE_PLAYER = 2;
    askWindowManager(display, game, "_NET_ACTIVE_WINDOW", BY_THE_PLAYER);
    // Without it the messages could wait in Xlib's buffer.
    XFlush(display);
}
