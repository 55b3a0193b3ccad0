#pragma once

#include <cstdint>
#include <optional>

#include "platform/drawing/BlendMode.h"
#include "platform/drawing/Matrix.h"

class ColorMatrixFilter;
class TextureStorage;

// What ends a run of quads. An object that changes none of it shares that of its parent.
struct DrawStyle {
    BlendMode blendMode = BlendMode::NORMAL;
    const ColorMatrixFilter* filter = nullptr;
    std::optional<Rectangle> clip;  // in pixels of the target

    bool operator==(const DrawStyle&) const = default;
};

// Where and how something is drawn: what the object and all its parents add up to. The version changes whenever the
// rest does, so that children and finished vertices are only computed anew when something moved.
struct DrawState {
    Matrix matrix;
    double alpha = 1;
    const DrawStyle* style = nullptr;
    std::uint64_t version = 0;

    static std::uint64_t nextVersion() {
        static std::uint64_t last = 0;
        return ++last;
    }
};

// How a picture is read between its pixels: as it is, smoothly, or from its smaller copies, which costs more.
enum class Smoothing : std::uint8_t { NONE, LINEAR, SMALLER_COPIES };

// How an object that is a single picture was drawn last, with a stamp that changes whenever it is placed anew. Other
// objects have none.
struct SinglePicture {
    static constexpr std::uint64_t NONE = ~std::uint64_t{0};

    const TextureStorage* storage = nullptr;
    const DrawStyle* style = nullptr;
    std::uint64_t stamp = NONE;
    Smoothing smoothing = Smoothing::LINEAR;
};
