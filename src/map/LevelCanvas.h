#pragma once

#include <array>

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "ui/BitmapText.h"

struct LevelContext;

// What is seen of a level on the map.
struct LevelLook {
    static constexpr int LOCKED = -1;
    static constexpr std::size_t MOST_STARS = 3;

    LevelLook() = default;
    LevelLook(const LevelContext& level, bool isOpen);

    int number = 1;
    int color = LOCKED;
    std::size_t stars = 0;
};

// Its parts, with the middle of the base at 0, 0: the number on a colored base, and the stars that were won.
class LevelCanvas : public Sprite {
public:
    LevelCanvas();

    void show(const LevelLook& look);
    void setColor(int color);
    Image& star(std::size_t index) { return *_stars[index]; }

private:
    Image _base;
    std::array<Owned<Image>, LevelLook::MOST_STARS> _stars;
    BitmapText _number;
};
