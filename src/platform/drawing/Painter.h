#pragma once

#include <array>
#include <cstdint>
#include <cstring>
#include <vector>

#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/TextureStorage.h"
#include "platform/drawing/Vertex.h"

// What drawing a frame has cost.
struct FrameStatistics {
    int drawCalls = 0;
    int textureSwitches = 0;
    std::size_t textureBytes = 0;  // of all pictures on the GPU
};

// Collects the quads of a frame and hands them to the GPU in few calls: a run of quads ends where another picture,
// blend mode, filter or clip begins. Adding light needs no state of its own.
class Painter {
public:
    static constexpr std::size_t SLOTS = 8;  // pictures that can be bound together

    void add(const Quad& quad, const TextureStorage& storage, Smoothing smoothing, const DrawStyle& style) {
        write(next(storage, smoothing, style), quad);
        _stamps[_count - 1] = 0;
    }
    void add(const PlacedPicture& picture, const SinglePicture& single) {
        Quad& place = next(*single.storage, single.smoothing, *single.style);
        if (_isDifferent) {
            picture.writeTo(place);
        } else {
            Quad quad;
            picture.writeTo(quad);
            write(place, quad);
        }
        _stamps[_count - 1] = single.stamp;
    }
    // True when a picture stands at its turn just as it does in an earlier frame. It is drawn then without being added.
    bool keeps(const SinglePicture& single) {
        if (_count >= _stamps.size() || _stamps[_count] != single.stamp || single.storage != _storage ||
            single.style != _style || single.smoothing != _smoothing) {
            return false;
        }
        ++_count;
        return true;
    }

    // Whether what was added would look just as the last finished frame. Then it can be forgotten.
    bool isUnchanged();
    void forget();

    // Draws all that was added, on a target of that size in pixels, and forgets it.
    void finish(int width, int height);

    const FrameStatistics& statistics() const { return _statistics; }  // of the last finished frame

private:
    struct Slot {
        unsigned texture;
        Smoothing smoothing;
        bool operator==(const Slot&) const = default;
    };
    struct Run {
        std::size_t first;  // quad
        DrawStyle style;    // NORMAL serves for ADD too
        std::array<Slot, SLOTS> slots;
        std::size_t usedSlots = 1;

        std::size_t slotFor(const Slot& wanted);  // SLOTS when all are taken
        bool operator==(const Run&) const = default;
    };
    // What else decides how a frame looks.
    struct Frame {
        std::size_t quads = 0;
        std::vector<Run> runs;
        std::vector<ColorMatrixFilter::Values> filters;
        std::uint64_t pictures = 0;
        bool operator==(const Frame&) const = default;
    };

    Quad& next(const TextureStorage& storage, Smoothing smoothing, const DrawStyle& style) {
        if (&storage != _storage || &style != _style || smoothing != _smoothing) prepare(storage, smoothing, style);
        if (_count == _stamps.size()) grow();
        return _quads[_count++];
    }
    void write(Quad& place, const Quad& quad) {
        _isDifferent = _isDifferent || std::memcmp(&place, &quad, sizeof(Quad)) != 0;
        place = quad;
    }
    [[gnu::noinline]] void grow();
    [[gnu::noinline]] void prepare(const TextureStorage& storage, Smoothing smoothing, const DrawStyle& style);
    std::size_t endOf(std::size_t run) const { return run + 1 < _runs.size() ? _runs[run + 1].first : _count; }
    bool isLarger(const Run& run, std::size_t end, float area) const;  // all its quads, in pixels
    void joinRuns(float largest);
    void draw(const Run& run, std::size_t end, int width, int height);

    std::vector<Quad> _quads;  // of this frame as many as `_count`; the others stand from earlier ones
    std::vector<std::uint64_t> _stamps;
    std::size_t _count = 0;
    std::vector<std::uint32_t> _slots;  // a byte for each corner; only filled where runs were joined
    std::vector<Run> _runs;
    FrameStatistics _statistics;

    bool _isDifferent = false;  // a quad of this frame from the one that stood in its place
    Frame _finished, _next;

    // Of the last quad; most of the next ones are like it.
    const TextureStorage* _storage = nullptr;
    const DrawStyle* _style = nullptr;
    Smoothing _smoothing = Smoothing::LINEAR;
};
