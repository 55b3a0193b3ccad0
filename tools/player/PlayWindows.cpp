/*
 * Touches a button of the open window, found by the window's id in a table of places. A window
 * that isn't in the table gets no touch.
 */
#include "PlayWindows.h"

#include "Finger.h"
#include "platform/flow/RunLoop.h"
#include "ui/BaseWindow.h"
#include "ui/FramesGateway.h"
#include "ui/WindowManager.h"

namespace {

constexpr int OPENING = 60;  // frames

struct Buttons {
    std::string_view windowId;
    Point submit, cancel;
};
// The places are in the window's own coordinates and go through toStage before the touch. HOWTO
// has one place for both answers.
constexpr Buttons BUTTONS[] = {
    {WindowId::GAME_SETTING, {255, 545}, {462, 48}},
    {WindowId::GAME_CONTINUE, {255, 345}, {255, 455}},
    {WindowId::ITEM_PURCHASE, {255, 452}, {462, 48}},
    {WindowId::HOWTO, {582, 48}, {582, 48}},
};

}  // namespace

bool playWindows::isOpen() {
    return FramesGateway::instance().openWindow();
}

void playWindows::answer(bool isSubmitted) {
    // The wait comes before the question which window is open, so one that appears during these
    // frames is answered too.
    RunLoop::instance().advanceFrames(OPENING);
    const BaseWindow* window = FramesGateway::instance().openWindow();
    if (!window) return;
    for (const Buttons& buttons : BUTTONS) {
        if (buttons.windowId != window->windowId()) continue;
        finger::drag({window->toStage(isSubmitted ? buttons.submit : buttons.cancel)});
        return RunLoop::instance().advanceFrames(OPENING);  // the window may have gone
    }
}
