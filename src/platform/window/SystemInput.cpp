/*
 * Empties SDL's event queue and turns the events it knows into calls on the touches, the run loop,
 * the stage or the typing. poll() looks for a lost compositor first, then brings the typing state
 * up to date before each event it takes, since the one before may have opened a dialog or moved
 * the focus. Mouse places come in window units and are scaled; fingers come as fractions of the
 * window.
 */
#include "platform/window/SystemInput.h"

#include <SDL.h>

#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/KeyEvent.h"
#include "platform/window/LostScreen.h"
#include "platform/window/SystemTyping.h"
#include "platform/window/TouchInput.h"

namespace {

constexpr int MOUSE = 0, FIRST_FINGER = 1;

void passMouse(const SDL_Event& event, double unit) {
    TouchInput& touches = TouchInput::instance();
    if (event.type == SDL_MOUSEMOTION) {
        const SDL_MouseMotionEvent& motion = event.motion;
        // Moves count only with the left button held, as there is no touch to move otherwise.
        if (motion.state & SDL_BUTTON_LMASK) touches.moved(MOUSE, {motion.x * unit, motion.y * unit});
    } else if (event.button.button == SDL_BUTTON_LEFT) {
        const Point place{event.button.x * unit, event.button.y * unit};
        event.type == SDL_MOUSEBUTTONDOWN ? touches.began(MOUSE, place) : touches.ended(MOUSE, place);
    }
}

void passFinger(const SDL_TouchFingerEvent& event) {
    TouchInput& touches = TouchInput::instance();
    // 12007 becomes 7 + 1 = 8, which can't be taken for the mouse.
    const int finger =
        static_cast<int>(event.fingerId % 1000) + FIRST_FINGER;  // the system's numbers may be of any size
    const Point place{double{event.x} * Stage::WIDTH, double{event.y} * Stage::instance().height()};
    switch (event.type) {
    case SDL_FINGERDOWN: return touches.began(finger, place);
    case SDL_FINGERMOTION: return touches.moved(finger, place);
    default: return touches.ended(finger, place);
    }
}

// A key that is held closes one window, not all.
void passKey(const SDL_KeyboardEvent& event) {
    const int key = systemTyping::meaningOf(event.keysym);
    // Repeats pass only while a text field is typed into, and even there not for BACK.
    if (!event.repeat || (systemTyping::field() && key != KeyEvent::BACK)) RunLoop::instance().pressKey(key);
}

void hide(bool isHidden) {
    Stage::instance().setHidden(isHidden);
    if (isHidden) TouchInput::instance().cancelAll();  // the system tells no ends to what is hidden
}

void passWindowEvent(int event, SDL_Window* window) {
    RunLoop& loop = RunLoop::instance();
    switch (event) {
    // The stage is resized before the listeners hear of it, since they may read its new height, as
    // AlertView::fit() does.
    case SDL_WINDOWEVENT_SIZE_CHANGED: systemInput::fitStage(window); return loop.dispatchEventWith(RunLoop::RESIZE);
    case SDL_WINDOWEVENT_EXPOSED: return Stage::instance().drawAnew();
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_MINIMIZED: return hide(true);
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_RESTORED: return hide(false);
    case SDL_WINDOWEVENT_FOCUS_GAINED: systemTyping::setInFront(true); return loop.dispatchEventWith(RunLoop::ACTIVATE);
    case SDL_WINDOWEVENT_FOCUS_LOST:
        systemTyping::setInFront(false);
        return loop.dispatchEventWith(RunLoop::DEACTIVATE);
    default: return;
    }
}

}  // namespace

void systemInput::poll(SDL_Window* window) {
    lostScreen::endIfCompositorHasGone(window);
    int width = 0;
    SDL_GetWindowSize(window, &width, nullptr);
    // Stage units for one window unit: a stage 640 wide in a window of 1280 would give 0.5, and a
    // click at 300 would count as 150.
    const double unit = Stage::WIDTH / width;
    SDL_Event event;
    for (systemTyping::follow(); SDL_PollEvent(&event); systemTyping::follow()) {
        switch (event.type) {
        case SDL_QUIT: RunLoop::instance().exit(); break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONUP: passMouse(event, unit); break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: passFinger(event.tfinger); break;
        // Passed on even with no field to type into, because pass() also frees the text of
        // SDL_TEXTEDITING_EXT.
        case SDL_TEXTINPUT:
        case SDL_TEXTEDITING:
        case SDL_TEXTEDITING_EXT: systemTyping::pass(event, unit); break;
        case SDL_KEYDOWN: passKey(event.key); break;
        case SDL_WINDOWEVENT: passWindowEvent(event.window.event, window); break;
        default: break;
        }
    }
}

void systemInput::fitStage(SDL_Window* window) {
    int width = 0, height = 0;
    // In pixels, which may be more than the window units of SDL_GetWindowSize() on a dense screen.
    SDL_GL_GetDrawableSize(window, &width, &height);
    Stage::instance().resize(width, height);
}
