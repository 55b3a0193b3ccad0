#include "platform/drawing/PictureMemory.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <limits>
#include <memory>
#include <utility>

#include "platform/flow/Worker.h"

namespace {

constexpr int MEGABYTE = 1 << 20, LARGEST_PICTURE = 32 * MEGABYTE;

}  // namespace

void pictureMemory::prepare() {
    constexpr int ROOM = 256 * MEGABYTE;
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

// In blocks that hold the largest picture.
void pictureMemory::fetchForLater(int pictures) {
    constexpr std::size_t BLOCK = LARGEST_PICTURE - MEGABYTE;
    for (; pictures > 0; --pictures) {
        const std::shared_ptr<char[]> block = std::make_shared_for_overwrite<char[]>(BLOCK);
        Worker::instance().addForLater([block, at = std::size_t(0)]() mutable {
            std::fill_n(block.get() + at, MEGABYTE, 0);
            at += MEGABYTE;
            return at < BLOCK;
        });
    }
}
