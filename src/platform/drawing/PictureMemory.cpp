#include "platform/drawing/PictureMemory.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstdint>
#include <cstdlib>
#include <limits>
#include <memory>
#include <utility>
#include <vector>

#include "platform/flow/Worker.h"

namespace {

constexpr int MEGABYTE = 1 << 20;

}  // namespace

void PictureMemory::prepare() {
    constexpr int ROOM = 256 * MEGABYTE, LARGEST_PICTURE = 32 * MEGABYTE;
    constexpr std::uintptr_t LARGE_PAGE = 2 * MEGABYTE;
    static bool isPrepared = false;
    if (std::exchange(isPrepared, true)) return;
    mallopt(M_ARENA_MAX, 1);  // what is freed by one thread serves all
    mallopt(M_MMAP_THRESHOLD, LARGEST_PICTURE);
    mallopt(M_TRIM_THRESHOLD, std::numeric_limits<int>::max());
    mallopt(M_TOP_PAD, ROOM);
    // A request for more than is there makes the heap grow by all of the room, which takes no memory yet.
    void* const first = std::malloc(LARGEST_PICTURE - MEGABYTE);
    const auto begin = (reinterpret_cast<std::uintptr_t>(first) + LARGE_PAGE - 1) / LARGE_PAGE * LARGE_PAGE;
    const auto end = reinterpret_cast<std::uintptr_t>(sbrk(0));
    if (first && begin < end) madvise(reinterpret_cast<void*>(begin), end - begin, MADV_HUGEPAGE);
    std::free(first);
    mallopt(M_TOP_PAD, MEGABYTE);  // what goes beyond grows as usual
}

// Piece by piece, so that other work needn't wait for it. All go together, after the last one.
void PictureMemory::fetchForLater(int megabytes) {
    const auto pieces = std::make_shared<std::vector<std::unique_ptr<char[]>>>();
    for (int i = 0; i < megabytes; ++i) {
        Worker::instance().addForLater([pieces] { pieces->push_back(std::make_unique<char[]>(MEGABYTE)); });
    }
}
