/*
 * Gives each level a slot in a grid on one render texture and hands out the slot's region as its
 * picture. The looks are remembered, both to know which slots are in use and to paint all of them
 * again on restore.
 */
#include "map/LevelSheet.h"

#include <array>

namespace {

constexpr int WIDTH = 1260, COLUMNS = 10;
constexpr Rectangle PICTURE{-10, -8, 124, 104};  // around the corner of a slot
// The picture's middle is at -10 + 62 = 52, so a level stands 2 to the left of it.
constexpr Point FIRST_CORNER{11, 5}, MIDDLE{50, 44};
constexpr double DRAWN_WIDTH = 114;  // at most

// The first areas have their own numbers of levels.
int heightFor(int areaId) {
    // Rows are 104 high: 312 holds three of them, or 30 levels, 832 eight and 520 five. A negative
    // id becomes a huge index and gets 1024.
    constexpr std::array FIRST{312, 832, 520};
    const auto index = static_cast<std::size_t>(areaId);
    return index < FIRST.size() ? FIRST[index] : 1024;
}

Point cornerOf(int slot) {
    // Slot 23 is column 3 in row 2, so its corner is at 11 + 372 = 383 and 5 + 208 = 213.
    return {FIRST_CORNER.x + slot % COLUMNS * PICTURE.width, FIRST_CORNER.y + slot / COLUMNS * PICTURE.height};
}

}  // namespace

LevelSheet::LevelSheet(int areaId)
    : _surface(WIDTH, heightFor(areaId)), _atlas(_surface.texture()), _eraser(DRAWN_WIDTH, PICTURE.height, 0xFFFFFF) {
    _eraser.setBlendMode("erase");
    // The callback holds this, so a sheet must not move in memory.
    _surface.restore = [this] {
        drawTogether([this] {
            for (const auto& [slot, look] : _looks) paint(slot, look);
        });
    };
}

TexturePtr LevelSheet::draw(int slot, const LevelLook& look) {
    const Point corner = cornerOf(slot);
    const std::string region = "region_" + std::to_string(slot);
    // Has to be asked before the look is stored below. A used slot already has its region and only
    // needs its old picture erased.
    if (_looks.contains(slot)) {
        _surface.draw(_eraser, corner);
    } else {
        _atlas.addRegion(region, {corner.x + PICTURE.x, corner.y + PICTURE.y, PICTURE.width, PICTURE.height});
    }
    _looks[slot] = look;
    paint(slot, look);
    return _atlas.texture(region);
}

void LevelSheet::paint(int slot, const LevelLook& look) {
    const Point corner = cornerOf(slot);
    _canvas.show(look);
    _surface.draw(_canvas, {corner.x + MIDDLE.x, corner.y + MIDDLE.y});
}
