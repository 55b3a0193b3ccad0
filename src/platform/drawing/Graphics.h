#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "platform/drawing/Bitmap.h"
#include "platform/drawing/Painter.h"

// The one place that speaks to the GPU about drawing. It keeps what is set, and sets only what changes.
class Graphics {
public:
    static Graphics& instance();
    static bool isReady() {
        return _isReady;
    }  // false without a window: then nothing is drawn, and all else is the same

    void create();  // in the context that is current
    void release();
    // As when the system takes the GPU away: all pictures are gone, then made again by those who know how.
    void loseContext();

    std::function<void()> onCreated;  // after each creation: the first is the start, each later one was a loss

    // What is drawn next goes into a picture instead of the window, until that is chosen again with 0.
    void setCanvas(unsigned framebuffer);
    void clear(std::uint32_t rgb, int width, int height);
    void clearCanvas(int width, int height);  // to nothing
    void setTarget(int width, int height, const std::optional<Rectangle>& clip);
    void setBlendMode(BlendMode mode);
    void setProgram(bool hasSeveralPictures, const ColorMatrixFilter* filter);
    void prepareNextProgram();  // each takes some milliseconds, so one in each of the first frames
    int bind(std::size_t slot, unsigned texture, Smoothing smoothing);  // 1 when it had to change
    // The slots tell for each corner, in a byte, which of the bound pictures it shows; without them it is the first.
    void upload(const Quad* quads, std::size_t count, const std::uint32_t* slots = nullptr);
    void draw(std::size_t firstQuad, std::size_t count);
    // Fills the canvas with a picture whose points come from beside them.
    struct Distortion {
        std::array<float, 4> onMap;     // how much of the map the picture takes, and where it begins there
        std::array<float, 2> strength;  // in parts of the picture
    };
    void distort(unsigned picture, unsigned map, const Distortion& distortion);
    void flush();  // starts the GPU on what was drawn
    Bitmap read(int width, int height);

private:
    struct Program {
        unsigned name = 0;
        int view = -1, matrix = -1, offset = -1;
    };
    enum Kind { HAS_SEVERAL_PICTURES = 1, IS_FILTERED = 2, KINDS = 4 };

    static unsigned link(const std::string& vertex, const std::string& fragment);
    static Program build(int kind);
    const Program& programOf(int kind);
    void growIndices(std::size_t quads);

    static inline bool _isReady = false;

    std::array<Program, KINDS> _programs;
    int _program = -1;
    unsigned _distortion = 0;  // the program, built when it is first used
    unsigned _vertexArray = 0, _vertices = 0, _slots = 0, _indices = 0;
    std::array<unsigned, 3> _samplers{};  // for each kind of smoothing
    std::size_t _indexedQuads = 0;
    unsigned _canvas = 0;
    int _width = 0, _height = 0;
    std::optional<Rectangle> _clip;
    BlendMode _blendMode = BlendMode::INHERIT;
    struct Bound {
        unsigned texture = 0;
        unsigned sampler = 0;
    };
    std::array<Bound, Painter::SLOTS> _bound;
};
