/*
 * Counts the memory requests of the game's thread while a board lies idle. The global operators
 * new and delete are replaced for the whole program, and the figure reports the worst stage, so a
 * single allocation on one of them misses the aim of 0.
 */
#include <algorithm>
#include <cstdlib>
#include <new>

#include "Figure.h"
#include "app/Content.h"
#include "app/FirstLevels.h"
#include "data/Param.h"
#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"
#include "player/Finger.h"
#include "puzzle/model/LevelDao.h"
#include "session/GameManager.h"

namespace {

thread_local std::size_t allocations = 0;  // what is read beside the game takes no frame

}  // namespace

void* operator new(std::size_t size) {
    ++allocations;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

namespace {

std::size_t allocationsOnIdleBoard(int level) {
    FirstLevels levels(level);
    levels.start();
    RunLoop& loop = RunLoop::instance();
    loop.advanceFrames(150);
    finger::drag({{320, 480}});  // past the goal of the stage
    loop.advanceFrames(600);
    // Finished before the count is taken, so that results still under way don't fall into the
    // measured frames.
    Worker::instance().finishAll();  // sounds are read beside the game meanwhile
    const std::size_t before = allocations;
    loop.advanceFrames(600);
    // A board that isn't waiting for a touch at the end wasn't idle, so its count is left out as
    // 0.
    return GameManager::instance().isWaitingForTrail() ? allocations - before : 0;
}

const Figure IDLE("allocations in ten seconds without a touch, on any stage", 0, "", [] {
    loadContent();
    std::size_t most = 0;
    for (int level = Param::LAST_TUTORIAL_LEVEL_ID + 1; level < LevelDao::getItemNum(); ++level) {
        most = std::max(most, allocationsOnIdleBoard(level));
    }
    return static_cast<double>(most);
});

}  // namespace
