#pragma once

#include <array>
#include <vector>

#include "platform/Vertex.h"

class TextureStorage;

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

    void add(const Quad& quad, const TextureStorage& storage, bool isSmooth, const DrawState& state);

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
        std::size_t count = 0;
        BlendMode blendMode;  // NORMAL serves for ADD too
        const ColorMatrixFilter* filter;
        std::optional<Rectangle> clip;
        std::array<Slot, SLOTS> slots = {};
        std::size_t usedSlots = 0;
    };

    bool continues(const Run& run, BlendMode mode, const DrawState& state) const;
    std::uint8_t slotFor(const TextureStorage& storage, bool isSmooth, const DrawState& state);
    void beginRun(BlendMode mode, const DrawState& state);

    std::vector<Quad> _quads;
    std::vector<Run> _runs;
    std::uint64_t _runNumber = 0;  // over all frames, so that a picture knows where it is bound
    FrameStatistics _statistics;
};
