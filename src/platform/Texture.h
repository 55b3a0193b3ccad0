#pragma once

#include <functional>
#include <memory>
#include <string>

#include "platform/Geometry.h"

class Texture;
using TexturePtr = std::shared_ptr<Texture>;

// A picture to draw, or a region of one. Whoever shows it shares it; the memory goes with the last user. A trimmed region
// counts with its untrimmed size, and only the trimmed part is drawn, in its place.
class Texture {
public:
    virtual ~Texture() = default;

    virtual double width() const = 0;
    virtual double height() const = 0;

    // Without copying: a part of another texture, in its own units.
    static TexturePtr region(TexturePtr source, Rectangle part);
    static TexturePtr colour(double width, double height, unsigned argb);
    static TexturePtr empty(double width, double height);  // shows nothing and has a size
};
