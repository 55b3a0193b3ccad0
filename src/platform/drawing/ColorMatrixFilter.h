#pragma once

#include <array>
#include <memory>

// Changes the colors of all that an object shows, children included: four rows (red, green, blue, alpha) of four
// factors and an offset on the 0 to 255 scale. One may sit on several objects, and a change shows on all of them.
class ColorMatrixFilter {
public:
    using Values = std::array<double, 20>;
    static constexpr Values UNCHANGED{1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0};

    static std::shared_ptr<ColorMatrixFilter> flat(unsigned color);  // leaves only the outlines, in one color

    const Values& matrix() const { return _matrix; }
    void setMatrix(const Values& matrix) { _matrix = matrix; }
    void reset() { _matrix = UNCHANGED; }
    void concat(const Values& next);  // applied after what is there

    // Adds 255 · brightness to red, green and blue. Steps add up here, not in the limited result.
    void adjustBrightness(double brightness);

    // A disposed filter has no effect any more, wherever it still sits.
    void dispose() { reset(); }

private:
    Values _matrix = UNCHANGED;
};
