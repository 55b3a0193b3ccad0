#pragma once

#include <array>
#include <optional>

#include "platform/drawing/Image.h"

// The field of a card that a finger rubs free. How much is done is not counted in pixels: the field has a grid, and the
// middle of the finger has to have been in enough of its cells.
class Scratch : public Image {
public:
    static constexpr double COMPLETE_THRESHOLD = 0.45;

    Scratch(const Bitmap& prize, const Bitmap& cover, std::function<void()> onComplete);

    // In pixels of the field; a finger may leave it.
    void onMouseDown(Point place);
    void onMouseMove(Point place);
    void onMouseUp();
    void end();  // it stays as it is

    double erasedRate() const;
    bool isFree() const { return erasedRate() >= COMPLETE_THRESHOLD; }
    bool hasStart() const { return _hasStart; }

    bool isHeard = false;  // once the card lies on the table

private:
    static constexpr int GRID = 11;
    enum class Cell : char { BESIDE, COVERED, REACHED };

    void update();
    void rubTo(Point place);
    void redraw();

    Bitmap _prize, _cover, _mask;
    std::shared_ptr<Bitmap> _seen;  // shared with the texture, which outlives this where it is still drawn
    std::shared_ptr<TextureStorage> _storage;
    std::function<void()> _onComplete;
    std::optional<Point> _finger, _brush;  // where it is, and how far the rubbing has come
    std::array<std::array<Cell, GRID>, GRID> _cells{};
    bool _hasStart = false;
    std::optional<std::int64_t> _soundStarted;  // frame
};
