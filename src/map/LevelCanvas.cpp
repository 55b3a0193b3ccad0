/*
 * Turns a level's data into what can be seen and sets up the parts that draw it. LevelLook brings
 * all values into the range for which there are pictures, so the canvas can use them unchecked.
 */
#include "map/LevelCanvas.h"

#include <algorithm>

#include "data/LevelContext.h"
#include "media/TextureManager.h"

namespace {

constexpr int COLORS = 8;
constexpr Point BASE_PIVOT{50, 44};
constexpr double STAR_PITCH = 30, STAR_Y = 34;

// For example "map_level_base_unlocked_3" for color 3, and "map_level_base_locked" for LOCKED.
TexturePtr baseOf(int color) {
    const std::string kind = color == LevelLook::LOCKED ? "locked" : "unlocked_" + std::to_string(color);
    return TextureManager::instance().getTexture("map_level_base_" + kind);
}

}  // namespace

// Level 0 is shown as number 1. An open level's color is held within 0 to 7 and the stars within 0
// to 3, while a closed one is LOCKED whatever its color.
LevelLook::LevelLook(const LevelContext& level, bool isOpen)
    : number(level.levelID + 1), color(isOpen ? std::clamp(level.color, 0, COLORS - 1) : LOCKED),
      stars(static_cast<std::size_t>(std::clamp(level.maxStar, 0, int{MOST_STARS}))) {}

LevelCanvas::LevelCanvas() : _base(baseOf(LevelLook::LOCKED)), _number("mapLevelFont", {}, 0, 0, true) {
    setTouchable(false);
    _base.setPivot(BASE_PIVOT.x, BASE_PIVOT.y);
    addChild(_base);
    for (std::size_t i = 0; i < _stars.size(); ++i) {
        _stars[i] = TextureManager::instance().createImage("map_level_star", true);
        // Puts the three at -30, 0 and 30 around the middle.
        _stars[i]->moveTo((static_cast<double>(i) - 1) * STAR_PITCH, STAR_Y);
        addChild(*_stars[i]);
    }
    addChild(_number);
}

void LevelCanvas::show(const LevelLook& look) {
    setColor(look.color);
    for (std::size_t i = 0; i < _stars.size(); ++i) _stars[i]->setVisible(i < look.stars);
    _number.setText(std::to_string(look.number));
}

void LevelCanvas::setColor(int color) {
    _base.setTexture(baseOf(color));
}
