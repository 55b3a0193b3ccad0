/*
 * Keeps the quads of a frame in one array and cuts it into runs, each of which becomes one draw
 * call. A run opens when the state changes; finish may join runs, then uploads the quads, draws
 * and forgets the frame. Forgetting leaves the quads and stamps in place, so that the next frame
 * can be compared with them. Whether a frame is unchanged has to be asked before finish, which
 * drops its count and runs.
 */
#include "platform/drawing/Painter.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/drawing/Graphics.h"

namespace {

// Choosing between several pictures costs time at every pixel. So it is only done where there would be too many calls,
// and never for what covers much of the target.
constexpr std::size_t MANY_RUNS = 20;
constexpr float MUCH = 0.1F;

// The cross product of two edges, so it also holds for turned and slanted quads.
float areaOf(const Quad& quad) {
    const Vertex &corner = quad[0], &right = quad[1], &below = quad[2];
    return std::abs((right.x - corner.x) * (below.y - corner.y) - (right.y - corner.y) * (below.x - corner.x));
}

}  // namespace

// Both arrays grow together, from 0 to 64, 192, 448 and so on, because the bounds checks look at
// the stamps alone.
void Painter::grow() {
    _quads.resize(2 * _quads.size() + 64);
    _stamps.resize(_quads.size());
}

void Painter::prepare(const TextureStorage& storage, Smoothing smoothing, const DrawStyle& style) {
    _storage = &storage;
    _smoothing = smoothing;
    _style = &style;

    DrawStyle wanted = style;
    // Quads that add light thus don't end a run of normal ones. The style pointer above stays the
    // caller's, since next and keeps compare addresses.
    if (wanted.blendMode == BlendMode::ADD) wanted.blendMode = BlendMode::NORMAL;
    const Slot slot{storage.name(), smoothing};
    if (_runs.empty() || _runs.back().style != wanted || _runs.back().slots[0] != slot) {
        // The quad that called for this isn't counted yet, so the count is its index.
        _runs.push_back({_count, wanted, {slot}});
    }
}

std::size_t Painter::Run::slotFor(const Slot& wanted) {
    const auto end = slots.begin() + static_cast<std::ptrdiff_t>(usedSlots);
    const auto found = std::find(slots.begin(), end, wanted);
    if (found == end && usedSlots < SLOTS) slots[usedSlots++] = wanted;
    // A new slot lies where the old end was: with three in use it gets index 3. If all are taken,
    // the end itself is SLOTS, which means no room.
    return static_cast<std::size_t>(found - slots.begin());
}

bool Painter::isLarger(const Run& run, std::size_t end, float area) const {
    // Stops as soon as the area is used up, so a long run needn't be summed to its end.
    for (std::size_t i = run.first; i < end && area >= 0; ++i) area -= areaOf(_quads[i]);
    return area < 0;
}

void Painter::joinRuns(float largest) {
    _slots.assign(_count, 0);
    std::size_t kept = 0;
    bool isOpen = false;  // the last kept one takes others
    for (std::size_t i = 0; i < _runs.size(); ++i) {
        const Run run = _runs[i];
        const std::size_t end = endOf(i);
        // A large run neither joins the one before it nor takes in the one after it.
        const bool wasOpen = std::exchange(isOpen, !isLarger(run, end, largest));
        const bool canJoin = isOpen && wasOpen && _runs[kept - 1].style == run.style;
        const std::size_t slot = canJoin ? _runs[kept - 1].slotFor(run.slots[0]) : SLOTS;
        if (slot == SLOTS) {
            // Runs are packed to the front in place. As kept never passes i, endOf(i) still reads
            // an entry that isn't overwritten.
            _runs[kept++] = run;
            continue;
        }
        // Slot 3 becomes 0x03030303, the same byte for each corner. The kept run needs no new
        // length, since it ends where the next kept one begins.
        std::fill(_slots.begin() + std::ptrdiff_t(run.first), _slots.begin() + std::ptrdiff_t(end),
                  static_cast<std::uint32_t>(slot) * 0x01010101);
    }
    _runs.resize(kept);
}

void Painter::draw(const Run& run, std::size_t end, int width, int height) {
    Graphics& graphics = Graphics::instance();
    graphics.setTarget(width, height, run.style.clip);
    graphics.setBlendMode(run.style.blendMode);
    graphics.setProgram(run.usedSlots > 1, run.style.filter);
    for (std::size_t i = 0; i < run.usedSlots; ++i) {
        _statistics.textureSwitches += graphics.bind(i, run.slots[i].texture, run.slots[i].smoothing);
    }
    graphics.draw(run.first, end - run.first);
    ++_statistics.drawCalls;
}

bool Painter::isUnchanged() {
    _next.quads = _count;
    _next.runs = _runs;
    _next.filters.clear();
    // The matrices are compared by value, since a filter can change while the runs still point to
    // it.
    for (const Run& run : _runs) {
        if (run.style.filter) _next.filters.push_back(run.style.filter->matrix());
    }
    _next.pictures = TextureStorage::changes();
    const bool isUnchanged = !_isDifferent && _next == _finished;
    std::swap(_next, _finished);
    return isUnchanged;
}

void Painter::forget() {
    _count = 0;
    _runs.clear();
    // Without a storage the next quad must go through prepare, which opens the first run.
    // Otherwise a quad in the same state as the last one would belong to no run.
    _storage = nullptr;
    _isDifferent = false;
}

void Painter::finish(int width, int height) {
    _statistics = {0, 0, TextureStorage::bytes()};
    if (Graphics::isReady()) {
        const bool areTooMany = _runs.size() > MANY_RUNS;
        if (areTooMany) joinRuns(MUCH * static_cast<float>(width) * static_cast<float>(height));
        Graphics::instance().upload(_quads.data(), _count, areTooMany ? _slots.data() : nullptr);
        for (std::size_t i = 0; i < _runs.size(); ++i) draw(_runs[i], endOf(i), width, height);
    }
    forget();
}
