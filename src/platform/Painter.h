#pragma once

#include <array>
#include <vector>

#include "platform/TextureStorage.h"
#include "platform/Vertex.h"

// What drawing a frame has cost.
struct FrameStatistics {
    int drawCalls = 0;
    int textureSwitches = 0;
    std::size_t textureBytes = 0;  // of all pictures on the GPU
};

// Collects the quads of a frame and hands them to the GPU in as few calls as it can. Several pictures are bound together,
// and adding light needs no state of its own, so a run of quads ends only where another blend mode, filter or clip begins.
class Painter {
public:
    static constexpr std::size_t SLOTS = 8;

    void add(const Quad& quad, const TextureStorage& storage, bool isSmooth, const DrawStyle& style) {
        Quad& added = next(storage, isSmooth, style);
        _written[_count - 1].owner = nullptr;
        added = quad;
        for (Vertex& vertex : added) vertex.slot = _slot;
    }
    // For one of many that rarely change: it is not written again where it still stands from the last frame.
    void add(const PlacedPicture& picture, const TextureStorage& storage, bool isSmooth, const DrawStyle& style,
             const void* owner, bool isNew) {
        Quad& added = next(storage, isSmooth, style);
        Written& written = _written[_count - 1];
        if (!isNew && written.owner == owner && written.slot == _slot) return;
        written = {owner, _slot};
        picture.writeTo(added, _slot);
    }

    // Draws all that was added, on a target of that size in pixels, and forgets it.
    void finish(int width, int height);

    const FrameStatistics& statistics() const { return _statistics; }  // of the last finished frame

private:
    struct Slot {
        unsigned texture;
        bool isSmooth;
    };
    struct Run {
        std::size_t first;  // quad
        DrawStyle style;    // NORMAL serves for ADD too
        std::array<Slot, SLOTS> slots = {};
        std::size_t usedSlots = 0;
    };

    Quad& next(const TextureStorage& storage, bool isSmooth, const DrawStyle& style) {
        if (&storage != _storage || &style != _style || isSmooth != _isSmooth) prepare(storage, isSmooth, style);
        if (_count == _quads.size()) grow();
        return _quads[_count++];
    }
    void grow();
    void prepare(const TextureStorage& storage, bool isSmooth, const DrawStyle& style);
    void beginRun(const DrawStyle& style);
    void draw(const Run& run, std::size_t end, int width, int height);

    struct Written {
        const void* owner = nullptr;
        std::uint32_t slot = 0;
    };
    std::vector<Quad> _quads;  // of this frame as many as `_count`; the others stand from earlier ones
    std::vector<Written> _written;
    std::size_t _count = 0;
    std::vector<Run> _runs;
    std::uint64_t _runNumber = 0;  // over all frames, so that a picture knows where it is bound
    FrameStatistics _statistics;

    // Of the last quad; most of the next ones are like it.
    const TextureStorage* _storage = nullptr;
    const DrawStyle* _style = nullptr;
    bool _isSmooth = true;
    std::uint32_t _slot = 0;
};
