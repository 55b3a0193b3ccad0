#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <thread>
#include <vector>

#include "Figure.h"
#include "app/Velmoran.h"
#include "data/CoreConfig.h"
#include "data/tables/ARDatabase.h"
#include "data/tables/DBInitializer.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"
#include "player/Finger.h"
#include "player/NewPlayer.h"
#include "player/TestServer.h"

// The map of a player who has won all of it.
namespace {

constexpr int FULLEST_AREA = 1;
constexpr double SLIDES_AND_WAITS = 0.5 + 0.1 + 0.05 + 0.05 + 1;  // seconds

struct Frame {
    double milliseconds;
    int drawCalls;
};

class World {
public:
    World() {
        ARDatabase::instance().keepInMemory([] { DBInitializer::makeReady(Settings::instance().text("player.id")); });
        newPlayer::reach(CoreConfig::MAX_MAP_ID);
        _server.scratchCard();
        _game->start();
        while (!Velmoran::initialized()) frame();
        RunLoop::instance().advanceFrames(60);
        Finger::drag({{320, 862}});
        RunLoop::instance().advanceFrames(600);
    }
    ~World() {
        _game.reset();
        freeReleased();
    }

    // At the pace of a real game, since pictures are read beside it.
    static Frame frame() {
        using namespace std::chrono;
        const auto next = steady_clock::now() + microseconds(16'667);
        const double time = millisecondsOf([] { RunLoop::instance().advanceFrame(); }, 1);
        std::this_thread::sleep_until(next);
        return {time, Stage::instance().statistics().drawCalls};
    }

    // Until the player can touch the map again.
    std::vector<Frame> go(int area) {
        std::vector<Frame> frames;
        _game->rootView().gotoSpecifiedArea(area, false);
        do frames.push_back(frame());
        while (!_game->rootView().isTouchable());
        return frames;
    }

private:
    const Window _window{{.isHidden = true}};
    TestServer _server;
    Owned<Velmoran> _game = make<Velmoran>();
};

// While the land drifts on after a finger has let go of it.
std::vector<Frame> scroll() {
    World world;
    world.go(FULLEST_AREA);
    std::vector<Frame> frames;
    for (int way = 0; way < 40; ++way) {
        const double side = way % 2 == 0 ? 1 : -1;
        Finger::drag({{320 - 200 * side, 480 - 150 * side}, {320, 480}, {320 + 200 * side, 480 + 150 * side}});
        for (int i = 0; i < 15; ++i) frames.push_back(World::frame());
    }
    return frames;
}

const Figure SCROLLING("a frame of scrolling the fullest area, 99 of 100", 1, "ms", [] {
    std::vector<Frame> frames = scroll();
    std::ranges::sort(frames, {}, &Frame::milliseconds);
    return frames[frames.size() * 99 / 100].milliseconds;
});

const Figure CALLS("draw calls while it scrolls", 60, "calls", [] { return double(std::ranges::max(scroll(), {}, &Frame::drawCalls).drawCalls); });

const Figure LOADING("loading and building an area", 0.3, "s", [] {
    World world;
    double longest = 0;
    for (int area = 0; area < CoreConfig::AREA_NUM; ++area) longest = std::max(longest, static_cast<double>(world.go(area).size()) / 60);
    return longest - SLIDES_AND_WAITS;
});

const Figure HITCH("the longest frame on the way from area to area", 16, "ms", [] {
    World world;
    double longest = 0;
    for (int area = 0; area < CoreConfig::AREA_NUM; ++area) longest = std::max(longest, std::ranges::max(world.go(area), {}, &Frame::milliseconds).milliseconds);
    return longest;
});

double megabytes() {
    freeReleased();
    return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd + TextureStorage::bytes()) / (1 << 20);
}

const Figure MEMORY("memory that a trip through all areas leaves behind", 1, "MB", [] {
    World world;
    const auto trip = [&world] {
        for (int area = CoreConfig::AREA_NUM - 1; area >= 0; --area) world.go(area);
        return megabytes();
    };
    const double before = trip();
    return trip() - before;
});

}  // namespace
