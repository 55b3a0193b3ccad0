/*
 * Draws the water as a gradient one pixel wide that is stretched over the content, and scatters
 * pictures over the cells of an area that hold no ground. Nothing here is random: the colours are
 * given, and the places of the finds follow from their number, so the same ground gives the same
 * sea each time.
 */
#include "map/Sea.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "data/Param.h"
#include "media/MapGrid.h"
#include "media/TextureManager.h"
#include "platform/drawing/Bitmap.h"
#include "platform/drawing/Image.h"

namespace {

Bitmap column(std::uint32_t top, std::uint32_t bottom) {
    constexpr int STEPS = 256;
    Bitmap column(1, STEPS);
    for (int y = 0; y < STEPS; ++y) {
        std::uint32_t color = 0xFF000000;
        for (const unsigned shift : {0U, 8U, 16U}) {
            const int from = top >> shift & 255, to = bottom >> shift & 255;
            // Each colour channel is blended by itself, from top at y 0 to bottom at y 255. The
            // green of the normal sea goes from 194 to 110, so at y 128 it is 194 - 84 * 128 / 255
            // = 152. The values are signed because a channel may fall.
            color |= static_cast<std::uint32_t>(from + (to - from) * y / (STEPS - 1)) << shift;
        }
        column.at(0, y) = Bitmap::pixel(color);
    }
    return column;
}

// A picture of one column, stretched over the screen.
Owned<DisplayObject> gradient(std::uint32_t top, std::uint32_t bottom) {
    // Holds the colours by value, since the texture is given the function too and may outlive this
    // call.
    const auto draw = [=] { return column(top, bottom); };
    auto sea = make<Image>(Texture::fromBitmap(draw(), draw));
    sea->setTouchable(true);
    sea->setWidth(Param::CONTENT_W);
    sea->setHeight(Param::CONTENT_H);
    return sea;
}

}  // namespace

Owned<DisplayObject> sea::normal() {
    return gradient(0x2AC2F2, 0x2D6EDC);
}

Owned<DisplayObject> sea::extra() {
    return gradient(0xFFD132, 0xFB6310);
}

Owned<Sprite> sea::finds(const MapAreaGeometory& ground, unsigned tint) {
    constexpr std::array FINDS{"map_sea_whale", "map_sea_boat",  "map_sea_islet", "map_sea_whale",   "map_sea_pirates",
                               "map_sea_boat",  "map_sea_whale", "map_sea_islet", "map_sea_treasure"};
    constexpr double ROOM = 185, ACROSS = 0.618, DOWN = 0.755;  // steps that don't repeat
    const auto hasGround = [&](const MapTipGeometory& cell) {
        // Tile and cell must agree exactly in x and y, so the ground has to be cut on the same
        // grid.
        return std::ranges::any_of(ground.tipGeometories,
                                   [&](const MapTipGeometory& tile) { return tile.x == cell.x && tile.y == cell.y; });
    };
    auto finds = make<Sprite>();
    std::size_t count = 0;
    for (const MapTipGeometory& cell : mapGrid::cut(ground.width, ground.height, [](int, int) { return true; })) {
        // Cells with ground don't count, so the finds keep their order whatever lies between.
        if (hasGround(cell)) continue;
        Owned<Image> find = TextureManager::instance().createImage(FINDS[count % FINDS.size()], true);
        const double number = static_cast<double>(++count);
        // The first find stands at 0.618 and 0.755 of the free room, the second at 0.236 and 0.51.
        // ROOM / 2 keeps its place 92.5 from the edges of a cell at least 185 wide.
        find->moveTo(std::round(cell.x + ROOM / 2 + (cell.width - ROOM) * std::fmod(number * ACROSS, 1)),
                     std::round(cell.y + ROOM / 2 + (cell.height - ROOM) * std::fmod(number * DOWN, 1)));
        find->setColor(tint);
        finds->keep(std::move(find));
    }
    return finds;
}
