#pragma once

#include <map>

#include "map/LevelCanvas.h"
#include "platform/drawing/ColorQuad.h"
#include "platform/drawing/RenderTexture.h"
#include "platform/drawing/TextureAtlas.h"

// All levels of an area as finished pictures on one sheet, so that each is a single picture on the map and all of them
// are drawn at once.
class LevelSheet {
public:
    static constexpr double MIDDLE_OF_LEVEL = -2;  // seen from that of its picture

    explicit LevelSheet(int areaId);

    // Levels are drawn much faster together.
    void drawTogether(const std::function<void()>& drawings) { _surface.drawTogether(drawings); }
    // Draws a level into its slot, in place of what was there.
    TexturePtr draw(int slot, const LevelLook& look);
    const LevelLook& lookOf(int slot) const { return _looks.at(slot); }  // as it was drawn last

private:
    void paint(int slot, const LevelLook& look);

    RenderTexture _surface;
    TextureAtlas _atlas;
    ColorQuad _eraser;
    LevelCanvas _canvas;
    std::map<int, LevelLook> _looks;
};
