#include "platform/window/Window.h"

#include <SDL2/SDL_events.h>
#include <gtest/gtest.h>

#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/KeyEvent.h"
#include "platform/window/TouchEvent.h"

namespace {

// What the system reports, as the game hears it.
struct WindowTest : testing::Test, Owner {
    const Window window{{.width = 1280, .height = 1600, .isHidden = true}};
    std::vector<std::string> heard;

    WindowTest() {
        Stage& stage = Stage::instance();
        stage.root().addEventListener(TouchEvent::TOUCH, *this, [&](const Event& event) {
            const Touch& touch = *dynamic_cast<const TouchEvent&>(event).touch(stage.root());
            heard.push_back("bm.e"[static_cast<int>(touch.phase)] + std::to_string(int(touch.stage.x)) + "," +
                            std::to_string(int(touch.stage.y)));
        });
        RunLoop& loop = RunLoop::instance();
        loop.addEventListener(KeyEvent::KEY_DOWN, *this, [&](const Event& event) {
            const auto& key = dynamic_cast<const KeyEvent&>(event);
            key.preventDefault();
            heard.push_back(key.code() == KeyEvent::BACK ? "back" : "key");
        });
        for (const EventType& type : {RunLoop::RESIZE, RunLoop::ACTIVATE, RunLoop::DEACTIVATE}) {
            loop.addEventListener(type, *this, [&](const Event& event) { heard.push_back(event.type().name()); });
        }
        loop.advanceFrame();
        heard.clear();
    }

    template <class Fill>
    static void report(SDL_EventType type, Fill fill) {
        SDL_Event event{};
        event.type = type;
        fill(event);
        SDL_PushEvent(&event);
    }
    static void mouse(SDL_EventType type, int x, int y) {
        report(type, [&](SDL_Event& event) {
            if (type == SDL_MOUSEMOTION) {
                event.motion.state = SDL_BUTTON_LMASK;
                event.motion.x = x;
                event.motion.y = y;
            } else {
                event.button.button = SDL_BUTTON_LEFT;
                event.button.x = x;
                event.button.y = y;
            }
        });
    }
    static void key(int code, bool isRepeated) {
        report(SDL_KEYDOWN, [&](SDL_Event& event) {
            event.key.keysym.sym = code;
            event.key.repeat = isRepeated;
        });
    }
    using Heard = std::vector<std::string>;
};

TEST_F(WindowTest, HandsEachMoveOfTheMouseOnInUnitsOfTheStage) {
    mouse(SDL_MOUSEBUTTONDOWN, 200, 400);
    mouse(SDL_MOUSEMOTION, 210, 400);
    mouse(SDL_MOUSEMOTION, 230, 420);
    mouse(SDL_MOUSEBUTTONUP, 230, 420);
    RunLoop::instance().advanceFrame();
    EXPECT_EQ(heard, (Heard{"b100,200", "m105,200", "m115,210", "e115,210"}));
}

TEST_F(WindowTest, HandsFingersOn) {
    for (const SDL_EventType type : {SDL_FINGERDOWN, SDL_FINGERUP}) {
        report(type, [](SDL_Event& event) {
            event.tfinger.fingerId = 123'456'789'012;
            event.tfinger.x = 0.5F;
            event.tfinger.y = 0.25F;
        });
    }
    RunLoop::instance().advanceFrame();
    EXPECT_EQ(heard, (Heard{"b320,200", "e320,200"}));
}

TEST_F(WindowTest, TellsKeysOnceAndFocusAndItsEnd) {
    key(SDLK_ESCAPE, false);
    key(SDLK_ESCAPE, true);
    key('a', false);
    for (const int focus : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_GAINED}) {
        report(SDL_WINDOWEVENT, [&](SDL_Event& event) { event.window.event = static_cast<Uint8>(focus); });
    }
    RunLoop::instance().advanceFrame();
    EXPECT_EQ(heard, (Heard{"back", "key", "deactivate", "activate"}));
    EXPECT_FALSE(RunLoop::instance().isExiting());
    report(SDL_QUIT, [](SDL_Event&) {});
    RunLoop::instance().advanceFrame();
    EXPECT_TRUE(RunLoop::instance().isExiting());
}

}  // namespace
