#include "platform/window/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cstdio>
#include <string_view>

#include "platform/data/DesktopBuses.h"
#include "platform/data/Numbers.h"
#include "platform/drawing/Graphics.h"
#include "platform/drawing/PictureMemory.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/LostScreen.h"
#include "platform/window/ScreenSync.h"
#include "platform/window/SystemInput.h"
#include "platform/window/SystemTyping.h"
#include "platform/window/XScreen.h"

namespace {

// Smaller where the screen is low, and larger where the window would be lost on it.
double magnification(int height) {
    SDL_Rect screen;
    if (SDL_GetDisplayUsableBounds(0, &screen)) return 1;
    const double room = static_cast<double>(screen.h) / height;
    return room < 1 ? 0.92 * room : std::max(1.0, 0.75 * room);
}

bool findScreen(const Window::Options& options) {
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the click that brings the game to the front is a touch, too
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    if (options.isHidden) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // a tool that never looks for input can still be ended
    } else {
        desktopBuses::leaveOutSilentOnes();
    }
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) return false;
    // Without a screen the library would go on unseen.
    return SDL_GetHint(SDL_HINT_VIDEODRIVER) || std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen";
}

SDL_Window* openWindow(const Window::Options& options) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    const double scale = options.isHidden ? 1 : magnification(options.height);
    return SDL_CreateWindow("ロメカ", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, toInt(options.width * scale),
                            toInt(options.height * scale),
                            SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

// Whether the screen may set the pace then. Sync is only on where the player looks on, since a window that is covered may
// get no refreshes.
bool setSync(SDL_Window* window, bool isOn) {
    constexpr int SLOWEST = 59, FASTEST = 61;
    SDL_DisplayMode screen{};  // whose rate is 0 where nobody knows it
    SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window), &screen);
    const int hertz = screen.refresh_rate ? screen.refresh_rate : RunLoop::FRAMES_PER_SECOND;
    isOn = isOn && systemTyping::isInFront() && hertz >= SLOWEST;
    return SDL_GL_SetSwapInterval(isOn) == 0 && isOn && hertz <= FASTEST;
}

}  // namespace

Window::Window(const Options& options) {
    pictureMemory::prepare();
    if (!findScreen(options)) {
        std::fputs("There is no screen to open a window on.\n", stderr);
        return;
    }
    _window = openWindow(options);
    _context = SDL_GL_CreateContext(_window);
    if (!_context) {
        std::fputs("The game needs OpenGL ES 3, which the graphics driver doesn't offer.\n", stderr);
        SDL_DestroyWindow(_window);
        _window = nullptr;
        return;
    }
    SDL_GL_SetSwapInterval(0);
    lostScreen::endWithX();
    systemInput::fitStage(_window);
    Graphics::instance().create();
    const auto sync = std::make_shared<ScreenSync>([this](bool isOn) { return setSync(_window, isOn); });
    Stage::instance().present = [this, sync] {
        Graphics::instance().flush();  // swapping does it only where there is a screen; without it memory fills up
        SDL_GL_SwapWindow(_window);
        sync->onShown();
    };
    RunLoop::instance().pollInput = [this] { systemInput::poll(_window); };
    RunLoop::instance().draw = [] { Stage::instance().drawIfDue(); };
    RunLoop::instance().frameTime = [sync](ScreenSync::Time taken) { return sync->frameTime(taken); };
}

Window::~Window() {
    if (!_window) return;
    Stage::instance().present = {};
    RunLoop::instance().pollInput = {};
    RunLoop::instance().draw = {};
    RunLoop::instance().frameTime = {};
    Graphics::instance().release();
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::bringToFront() const {
    SDL_RaiseWindow(_window);  // does nothing to a hidden one
    xScreen::bringToFront(_window);
}

void Window::hide() const {
    SDL_HideWindow(_window);
}

void Window::setIcon(Bitmap picture) const {
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormatFrom(
        picture.pixels().data(), picture.width(), picture.height(), 32, picture.width() * 4, SDL_PIXELFORMAT_ABGR8888);
    if (!surface) return;
    SDL_SetWindowIcon(_window, surface);
    SDL_FreeSurface(surface);
}
