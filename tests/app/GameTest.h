#pragma once

#include <gtest/gtest.h>

#include <functional>

#include "app/Velmoran.h"
#include "data/tables/ARDatabase.h"
#include "platform/flow/RunLoop.h"
#include "player/TestServer.h"

// The whole game, which ends and starts again as the test likes.
struct GameTest : testing::Test {
    GameTest() { ARDatabase::instance().keepInMemory({}); }
    ~GameTest() override { end(); }

    static void wait(double seconds) { RunLoop::instance().advanceFrames(static_cast<int>(seconds * 60)); }
    // The bonus time of a good play lasts half a minute.
    static void waitFor(const std::function<bool()>& isTrue) {
        for (int frame = 0; frame < 3600 && !isTrue(); ++frame) RunLoop::instance().advanceFrame();
        ASSERT_TRUE(isTrue());
    }
    void open() {
        game = make<Velmoran>();
        game->start();
    }
    void start() {  // up to the button on the title
        SCOPED_TRACE("while the game starts");
        open();
        waitFor(Velmoran::initialized);
        wait(1);
    }
    void end() {
        game.reset();
        freeReleased();
    }
    WindowManager& windows() { return game->rootView().windowManager(); }

    TestServer server;
    Owned<Velmoran> game;
};
