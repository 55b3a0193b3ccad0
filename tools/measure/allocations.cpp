#include <cstdlib>
#include <new>

#include "Figure.h"
#include "app/Content.h"
#include "app/FirstLevels.h"
#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"
#include "player/Finger.h"
#include "session/GameManager.h"

namespace {

std::size_t allocations = 0;

}  // namespace

void* operator new(std::size_t size) {
    ++allocations;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

const Figure IDLE("allocations in ten seconds without a touch", 0, "", [] {
    loadContent();
    FirstLevels levels(24);
    levels.start();
    RunLoop& loop = RunLoop::instance();
    loop.advanceFrames(150);
    Finger::drag({{320, 480}});  // past the goal of the stage
    loop.advanceFrames(600);
    Worker::instance().finishAll();  // sounds are read beside the game meanwhile
    const std::size_t before = allocations;
    loop.advanceFrames(600);
    if (!GameManager::instance().isWaitingForTrail()) return Figure::NO_AIM;  // it isn't idle
    return static_cast<double>(allocations - before);
});

}  // namespace
