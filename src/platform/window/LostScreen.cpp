/*
 * Ends the program once the X or Wayland connection is lost, after the disk worker has finished.
 */
#include "platform/window/LostScreen.h"

#include <SDL_syswm.h>
#include <poll.h>
#include <wayland-client-core.h>

#include <cstdlib>

#include "platform/flow/Worker.h"

namespace {

[[noreturn]] void end() {
    Worker::forDisk().finish();
    std::_Exit(EXIT_FAILURE);
}

}  // namespace

void lostScreen::endWithX() {
    // Xlib ends the program itself if this handler returns, so it never does.
    XSetIOErrorHandler([](Display*) -> int { end(); });
}

void lostScreen::endIfCompositorHasGone(SDL_Window* window) {
    SDL_SysWMinfo system{};
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_WAYLAND) return;
    endIfHungUp(wl_display_get_fd(system.info.wl.display));
}

void lostScreen::endIfHungUp(int socket) {
    // POLLHUP is reported without being asked for, and a timeout of 0 keeps this from waiting.
    pollfd connection{socket, 0, 0};
    if (poll(&connection, 1, 0) > 0 && (connection.revents & POLLHUP)) end();
}
