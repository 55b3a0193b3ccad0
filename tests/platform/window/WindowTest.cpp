/*
 * Checks how a Window turns SDL events into what the game hears. The tests push events into the
 * queue of SDL, and the next advanceFrame() takes them out and hands them on as touches, keys,
 * text or changes of the window. The fixture writes touches, keys and window events into `heard`
 * as short texts. The last test opens windows that can't work, each in a child process, and reads
 * the message they leave.
 */
#include "platform/window/Window.h"

#include <SDL2/SDL_events.h>
#include <gtest/gtest.h>

#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/KeyEvent.h"
#include "platform/window/TextInput.h"
#include "platform/window/TouchEvent.h"

namespace {

// What the system reports, as the game hears it.
struct WindowTest : testing::Test, Owner {
    // Twice the size of the stage, 640 × 800, so each pixel position is halved on its way.
    const Window window{{.width = 1280, .height = 1600, .isHidden = true}};
    std::vector<std::string> heard;

    WindowTest() {
        Stage& stage = Stage::instance();
        stage.root().addEventListener(TouchEvent::TOUCH, *this, [&](const Event& event) {
            const Touch& touch = *dynamic_cast<const TouchEvent&>(event).touch(stage.root());
            heard.push_back("bm.ec"[static_cast<int>(touch.phase)] + std::to_string(int(touch.stage.x)) + "," +
                            std::to_string(int(touch.stage.y)));
        });
        RunLoop& loop = RunLoop::instance();
        loop.addEventListener(KeyEvent::KEY_DOWN, *this, [&](const Event& event) {
            const auto& key = dynamic_cast<const KeyEvent&>(event);
            // Stops what the key would do by default, so that a test sees only that it was
            // reported.
            key.preventDefault();
            heard.push_back(key.code() == KeyEvent::BACK ? "back" : "key");
        });
        for (const EventType& type : {RunLoop::RESIZE, RunLoop::ACTIVATE, RunLoop::DEACTIVATE}) {
            loop.addEventListener(type, *this, [&](const Event& event) { heard.push_back(event.type().name()); });
        }
        // Opening the window causes events of its own. This frame takes them in, and they are
        // forgotten before the test begins.
        loop.advanceFrame();
        heard.clear();
    }

    template <class Fill>
    static void report(SDL_EventType type, Fill fill) {
        SDL_Event event{};
        event.type = type;
        fill(event);
        // SDL copies the event into its queue, so the local one may go.
        SDL_PushEvent(&event);
    }
    static void mouse(SDL_EventType type, int x, int y) {
        report(type, [&](SDL_Event& event) {
            // Motion and button share their memory in SDL_Event, so only the part that fits the
            // type may be filled.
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
    static void tell(int windowEvent) {
        report(SDL_WINDOWEVENT, [&](SDL_Event& event) { event.window.event = static_cast<Uint8>(windowEvent); });
    }
    static void unfinished(std::string_view text) {
        // Leaves at least the last byte alone. It is zero from the start and ends the text.
        report(SDL_TEXTEDITING, [&](SDL_Event& event) { text.copy(event.edit.text, sizeof(event.edit.text) - 1); });
    }
    using Heard = std::vector<std::string>;
};

TEST_F(WindowTest, HandsEachMoveOfTheMouseOnInUnitsOfTheStage) {
    mouse(SDL_MOUSEBUTTONDOWN, 200, 400);
    mouse(SDL_MOUSEMOTION, 210, 400);
    mouse(SDL_MOUSEMOTION, 230, 420);
    mouse(SDL_MOUSEBUTTONUP, 230, 420);
    RunLoop::instance().advanceFrame();
    // Both moves fall into one frame and still arrive one by one, not merged into the last.
    EXPECT_EQ(heard, (Heard{"b100,200", "m105,200", "m115,210", "e115,210"}));
}

TEST_F(WindowTest, HandsFingersOn) {
    for (const SDL_EventType type : {SDL_FINGERDOWN, SDL_FINGERUP}) {
        report(type, [](SDL_Event& event) {
            // Too large for 32 bits, so the number of a finger must not be cut to an int on its
            // way.
            event.tfinger.fingerId = 123'456'789'012;
            // Fingers come as fractions of the window: 0.5 * 640 = 320 and 0.25 * 800 = 200.
            event.tfinger.x = 0.5F;
            event.tfinger.y = 0.25F;
        });
    }
    RunLoop::instance().advanceFrame();
    EXPECT_EQ(heard, (Heard{"b320,200", "e320,200"}));
}

TEST_F(WindowTest, IsNotDrawnWhileHiddenAndHoldsNoTouch) {
    int drawn = 0;
    Stage::instance().present = [&drawn] { ++drawn; };
    const auto isDrawn = [&drawn] {
        // Asks for a new picture, as a stage on which nothing changed might not be drawn in any
        // case.
        Stage::instance().drawAnew();
        drawn = 0;
        RunLoop::instance().advanceFrame();
        return drawn > 0;
    };
    if (!isDrawn()) GTEST_SKIP() << "no GPU, not even a simulated one";
    mouse(SDL_MOUSEBUTTONDOWN, 200, 400);
    tell(SDL_WINDOWEVENT_MINIMIZED);
    EXPECT_FALSE(isDrawn());
    // The release may never arrive once the window is gone, so the touch is cancelled where it
    // was.
    EXPECT_EQ(heard, (Heard{"b100,200", "c100,200"}));
    tell(SDL_WINDOWEVENT_RESTORED);
    EXPECT_TRUE(isDrawn());
}

TEST_F(WindowTest, KeepsWhatWasUnfinishedWhenAnotherWindowOrADialogComes) {
    const Owned<TextInput> input = make<TextInput>(Rectangle{0, 0, 330, 30}, TextInput::Look{});
    RunLoop::instance().advanceFrame();
    unfinished("か");
    // The field makes the unfinished か its own when the focus goes. The empty text that follows
    // must therefore not erase it, and ね later comes behind it.
    tell(SDL_WINDOWEVENT_FOCUS_LOST);
    unfinished("");  // thrown away by the input method
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    RunLoop::instance().advanceFrame();
    unfinished("ね");
    RunLoop::instance().advanceFrame();
    EXPECT_EQ(input->text(), "かね");
    // A dialog does the same to ね as the loss of focus did to か.
    AlertDialogs::instance().show(*this, {}, [](const AlertAnswer&) {});
    unfinished("");
    RunLoop::instance().advanceFrame();
    AlertDialogs::instance().dismiss();
    RunLoop::instance().advanceFrame();
    // The field has the keyboard again after the dialog, and the text goes on behind what was
    // kept.
    unfinished("!");
    RunLoop::instance().advanceFrame();
    EXPECT_EQ(input->text(), "かね!");
}

TEST_F(WindowTest, TellsKeysOnceAndFocusAndItsEnd) {
    key(SDLK_ESCAPE, false);
    // A repeat of a held key is dropped, so "back" appears once.
    key(SDLK_ESCAPE, true);
    key('a', false);
    for (const int focus : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_GAINED}) tell(focus);
    RunLoop::instance().advanceFrame();
    EXPECT_EQ(heard, (Heard{"back", "key", "deactivate", "activate"}));
    EXPECT_FALSE(RunLoop::instance().isExiting());
    // Closing the window makes the loop exit; Escape and the loss of focus above did not.
    report(SDL_QUIT, [](SDL_Event&) {});
    RunLoop::instance().advanceFrame();
    EXPECT_TRUE(RunLoop::instance().isExiting());
}

TEST(ClosedWindow, SaysWhatIsMissing) {
    const auto open = [](const char* driver, const char* lack) {
        setenv("SDL_VIDEODRIVER", driver, 1);
        setenv(lack, "/nowhere", 1);
        const Window window({.isHidden = driver == std::string("offscreen")});
        // The exit code is 0 when the window did not open. The message is looked for in what the
        // child wrote to stderr, and its changes to the environment end with it.
        std::_Exit(window.isOpen());  // what SDL still holds is no leak of ours
    };
    EXPECT_EXIT(open("x11", "DISPLAY"), testing::ExitedWithCode(0), "no screen");
    EXPECT_EXIT(open("offscreen", "__EGL_VENDOR_LIBRARY_DIRS"), testing::ExitedWithCode(0), "needs OpenGL ES 3");
}

}  // namespace
