/*
 * Checks how a map is cut into an eight by eight grid of tiles and how the description of an area
 * is read from JSON. The grid has to fill lengths that aren't divisible by eight, and the tiles
 * are numbered in a fixed order.
 */
#include "media/MapGrid.h"

#include <gtest/gtest.h>

namespace {

TEST(MapGrid, PartsDifferByOnePixelTheLargerFirst) {
    // The parts come out as if the length were halved three times with the larger half first: 3253
    // gives 1627 and 1626, 1627 gives 814 and 813, and 813 gives 407 and 406.
    EXPECT_EQ(mapGrid::split(3253), (std::array{407, 407, 407, 406, 407, 406, 407, 406}));
    EXPECT_EQ(mapGrid::split(2100), (std::array{263, 262, 263, 262, 263, 262, 263, 262}));
    EXPECT_EQ(mapGrid::split(3769), (std::array{472, 471, 471, 471, 471, 471, 471, 471}));
}

TEST(MapGrid, TilesAreCountedQuarterByQuarter) {
    const auto tiles = mapGrid::cut(
        2992, 3253, [](int column, int row) { return column > 3 || row > 3 || (column == 3 && row == 3); });
    EXPECT_EQ(tiles.size(), 49U);
    EXPECT_EQ(tiles[0].x, 1122);
    EXPECT_EQ(tiles[0].y, 1221);
    // The order is nested: within the top right quarter, four neighbouring cells are finished
    // before the next four begin. The index counts only the tiles that were kept.
    const int columns[] = {4, 5, 4, 5, 6, 7, 6, 7}, rows[] = {0, 0, 1, 1, 0, 0, 1, 1};
    for (int i = 0; i < 8; ++i) {
        const MapTipGeometory& tile = tiles[static_cast<std::size_t>(i + 1)];
        EXPECT_EQ(tile.tipIndex, i + 1);
        EXPECT_EQ(tile.x, 374 * columns[i]);
        EXPECT_EQ(tile.y, 407 * rows[i]);
    }
}

TEST(MapAreaGeometory, IsReadFromItsFile) {
    const auto file =
        Json::parse(R"({"regions": [{"index": 0, "x": 3, "y": 4, "width": 5, "height": 6, "type": "complex",
        "color": 0}, {"type": "flat", "color": 4294967295, "index": 1}], "width": 2992, "height": 3253, "overlap": 2,
        "useBackground": false, "backgroundColor": 5300972})");
    const MapAreaGeometory area = MapAreaGeometory::read(7, file.value());
    EXPECT_EQ(area.areaId, 7);
    EXPECT_EQ(area.height, 3253);
    ASSERT_EQ(area.tipGeometories.size(), 2U);
    EXPECT_EQ(area.tipGeometories[0].height, 6);
    // 4294967295 fills all 32 bits, so a signed int on the way would spoil it.
    EXPECT_EQ(area.tipGeometories[1].color, 0xFFFFFFFF);
    EXPECT_EQ(area.tipGeometories[1].type, MapTipType::FLAT);
}

}  // namespace
