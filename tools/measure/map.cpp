#include <malloc.h>

#include <algorithm>
#include <vector>

#include "Figure.h"
#include "app/Velmoran.h"
#include "data/CoreConfig.h"
#include "data/tables/ARDatabase.h"
#include "data/tables/DBInitializer.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"
#include "platform/window/Window.h"
#include "player/Finger.h"
#include "player/IdleGpu.h"
#include "player/NewPlayer.h"
#include "player/TestServer.h"

// The map of a player who has won all of it.
namespace {

constexpr int FULLEST_AREA = 1, RUNS = 3;
constexpr double SLIDES_AND_WAITS = 0.5 + 0.1 + 0.05 + 0.05 + 1;  // seconds

struct Frame {
    double work;  // milliseconds
    int drawCalls;
    double seconds;  // until the next one
};

class World {
public:
    World() {
        idleGpu::begin();
        ARDatabase::instance().keepInMemory([] { DBInitializer::makeReady(); });
        newPlayer::reach(CoreConfig::MAX_MAP_ID);
        _server.scratchCard();
        _game->start();
        while (!Velmoran::initialized()) frame();
        RunLoop::instance().advanceFrames(60);
        finger::drag({{320, 862}});
        RunLoop::instance().advanceFrames(600);
        Worker::instance().finishAll();  // these ten seconds are time enough for what is done beside the game
    }
    ~World() {
        _game.reset();
        freeReleased();
    }

    // A real game goes on while pictures are read beside it; by hand it would wait for them inside its frame.
    static Frame frame() {
        const double reading = workOf([] { Worker::instance().finish(); }, true);
        const double work = workOf([] { RunLoop::instance().advanceFrame(); });
        return {work, Stage::instance().statistics().drawCalls,
                std::max((reading + work) / 1000, 1.0 / RunLoop::FRAMES_PER_SECOND)};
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
        finger::drag({{320 - 200 * side, 480 - 150 * side}, {320, 480}, {320 + 200 * side, 480 + 150 * side}});
        for (int i = 0; i < 15; ++i) frames.push_back(World::frame());
    }
    return frames;
}

double scrollingFrame() {
    std::vector<Frame> frames = scroll();
    std::ranges::sort(frames, {}, &Frame::work);
    return frames[frames.size() * 99 / 100].work;
}

const Figure SCROLLING("a frame of scrolling the fullest area, 99 of 100", 1, "ms",
                       [] { return leastOf(RUNS, scrollingFrame); });

const Figure CALLS("draw calls while it scrolls", 60, "calls",
                   [] { return double(std::ranges::max(scroll(), {}, &Frame::drawCalls).drawCalls); });

const Figure LOADING("loading and building an area", 0.3, "s", [] {
    return leastOf(RUNS, [] {
        World world;
        double longest = 0;
        for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
            double seconds = 0;
            for (const Frame& frame : world.go(area)) seconds += frame.seconds;
            longest = std::max(longest, seconds);
        }
        return longest - SLIDES_AND_WAITS;
    });
});

const Figure HITCH("the longest frame on the way from area to area", 16, "ms", [] {
    return leastOf(RUNS, [] {
        World world;
        double longest = 0;
        for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
            longest = std::max(longest, std::ranges::max(world.go(area), {}, &Frame::work).work);
        }
        return longest;
    });
});

double megabytes() {
    freeReleased();
    return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd + TextureStorage::bytes()) / (1 << 20);
}

// A GPU that the processor stands in for lets go of pictures at its own time, so the least of several trips counts.
const Figure MEMORY("memory that a trip through all areas leaves behind", 1, "MB", [] {
    return leastOf(RUNS, [] {
        World world;
        const auto trip = [&world] {
            for (int area = CoreConfig::AREA_NUM - 1; area >= 0; --area) world.go(area);
            return megabytes();
        };
        const double before = trip();
        return trip() - before;
    });
});

}  // namespace
