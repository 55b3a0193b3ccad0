#include <SDL.h>

#include <chrono>
#include <thread>

#include "Figure.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"
#include "player/SimulatedScreen.h"

namespace {

// A bar moves in each frame of the real run loop, whose pictures go to a screen that is a little slower than the game.
const Figure UNEVEN("frames a minute that a screen of 59.95 Hz misses or holds", 3, "frames", [] {
    constexpr int SETTLED = 5 * RunLoop::FRAMES_PER_SECOND, MINUTE = 60 * RunLoop::FRAMES_PER_SECOND;
    const Window window({.isHidden = true});
    Image bar(Texture::color(64, 640, 0xFF3366FF));
    Stage::instance().root().addChild(bar);

    using Milliseconds = std::chrono::duration<double, std::milli>;
    SimulatedScreen screen(59.95, 1);
    const auto start = std::chrono::steady_clock::now();
    Stage::instance().present = [&, present = Stage::instance().present] {
        present();
        const Milliseconds now = std::chrono::steady_clock::now() - start;
        std::this_thread::sleep_until(start + Milliseconds(screen.show(now.count(), SDL_GL_GetSwapInterval() > 0)));
    };
    Owner owner;
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, owner, [&bar](const Event&) {
        const auto frame = RunLoop::instance().frame();
        bar.setX(double(frame % 576));
        if (frame == SETTLED + MINUTE) RunLoop::instance().exit();
    });
    RunLoop::instance().run();
    return double(screen.uneven(SETTLED));
});

}  // namespace
