// Makes the world of the map: make_world <content/world> <drawings> <folder for the results> <file for their list>
//
// world/symbols.json has all points of the road, world/Map<area>.json the tiles of an area. The ground of area 0 is a
// picture of the game, those of the others are served: two sheets each, also at half their size, with one list for both.
//
// To look at a land while drawing it: make_world <area's text> <drawings> <picture.png>

#include <algorithm>
#include <cstdio>
#include <stdexcept>

#include "Area.h"
#include "LandPainter.h"
#include "Packer.h"
#include "Parallel.h"
#include "Results.h"
#include "platform/drawing/PackedTexture.h"

namespace {

// Only passed on in the geometry; the tiles are not cut any larger for it.
constexpr double OVERLAP = 2;

// The order matters: packTiles pairs tiles with pieces by index, and makeGround splits this list
// in two.
std::vector<MapTipGeometory> tilesOf(const Area& area) {
    return mapGrid::cut(area.width, area.height, [&](int column, int row) { return area.hasLand(column, row); });
}

// Puts the stops of all areas into one list, in the order of the areas and then of the road.
// Colors repeat after eight areas, so area 9 has color 1 again.
Json symbolsOf(const std::vector<Area>& areas) {
    constexpr int COLORS = 8;
    Json symbols = Json::array();
    for (const Area& area : areas) {
        for (const Area::Stop& stop : area.road) {
            Json symbol = Json::object({{"area", std::to_string(area.id)},
                                        {"color", area.id % COLORS},
                                        {"type", stop.isLevel ? "level" : "checkpoint"},
                                        {"x", stop.place.x},
                                        {"y", stop.place.y}});
            // A level goes without this entry instead of having a zero.
            if (!stop.isLevel) symbol.set("require_star", stop.requiredStars);
            symbols.push(std::move(symbol));
        }
    }
    return Json::object({{"symbols", std::move(symbols)}});
}

// Gives the tiles in coordinates of the whole area, not of the sheets they are packed into.
// tipIndex links the two, since packTiles builds the names of the pictures from it.
Json geometryOf(const Area& area) {
    constexpr int SEA = 0x50E2EC, NORTHERN_SEA = 0x44B7FF;
    Json regions = Json::array();
    for (const MapTipGeometory& tile : tilesOf(area)) {
        regions.push(Json::object({{"index", tile.tipIndex},
                                   {"x", tile.x},
                                   {"y", tile.y},
                                   {"width", tile.width},
                                   {"height", tile.height},
                                   {"color", tile.color},
                                   {"type", tile.type}}));
    }
    return Json::object({{"width", area.width},
                         {"height", area.height},
                         {"overlap", OVERLAP},
                         {"useBackground", false},
                         {"backgroundColor", area.id == 7 ? NORTHERN_SEA : SEA},
                         {"regions", std::move(regions)}});
}

// Only tiles with land are shown, and the shallow water around it needs them, too.
void checkNothingIsCutOff(const Area& area, const Bitmap& ground) {
    // Cutting with the test turned round gives the tiles that the map will not have.
    for (const MapTipGeometory& tile :
         mapGrid::cut(area.width, area.height, [&](int column, int row) { return !area.hasLand(column, row); })) {
        for (int y = tile.y; y < tile.y + tile.height; ++y) {
            for (int x = tile.x; x < tile.x + tile.width; ++x) {
                // The sea is fully transparent in the ground, so any other pixel here would be
                // missing from the map.
                if (ground.at(x, y) >> 24 == 0) continue;
                throw std::runtime_error("area " + std::to_string(area.id) + " is cut off at " + std::to_string(x) +
                                         ", " + std::to_string(y) + ", where no tile is");
            }
        }
    }
}

// With a rim of what lies around the tile: at some scales the edge of a tile shows the next pixel of the sheet.
void copyTile(const Bitmap& ground, const MapTipGeometory& tile, Bitmap& sheet, const Piece& place) {
    // The rim is written outside of the piece, so pack must leave at least this much free around
    // each one.
    constexpr int RIM = 1;
    for (int y = -RIM; y < place.picture.height() + RIM; ++y) {
        for (int x = -RIM; x < place.picture.width() + RIM; ++x) {
            // At the border of the ground its outermost pixel repeats: column -1 shows column 0.
            sheet.at(place.x + x, place.y + y) = ground.at(std::clamp(tile.x + x, 0, ground.width() - 1),
                                                           std::clamp(tile.y + y, 0, ground.height() - 1));
        }
    }
}

// Tiles begin at even pixels, since the half-size sheets share the list.
Bitmap packTiles(const Area& area, const Bitmap& ground, const std::vector<MapTipGeometory>& tiles, std::string& list) {
    std::vector<Piece> pieces;
    for (const MapTipGeometory& tile : tiles) {
        // A tile 255 wide gets a piece of 256, while fullWidth keeps the 255.
        Piece piece{"map_" + std::to_string(area.id) + "_" + std::to_string(tile.tipIndex),
                    Bitmap(tile.width + tile.width % 2, tile.height + tile.height % 2), false};
        piece.fullWidth = tile.width;
        piece.fullHeight = tile.height;
        pieces.push_back(std::move(piece));
    }
    Bitmap sheet = pack(pieces);
    // Tile i goes to piece i, so pack has to leave the order of the pieces alone. copyTile goes by
    // the even sizes and must run before the pictures are replaced below.
    for (std::size_t i = 0; i < tiles.size(); ++i) copyTile(ground, tiles[i], sheet, pieces[i]);
    // describe is to find the real sizes instead of the even ones. The pixels are in the sheet by
    // now, so empty pictures will do.
    for (Piece& piece : pieces) piece.picture = Bitmap(piece.fullWidth, piece.fullHeight);
    list = describe(pieces);
    return sheet;
}

// Paints one area and writes its sheets with their lists. The check for cut-off land comes before
// the first write, so such an area leaves no sheet behind.
void makeGround(const Area& area, const Renderer& renderer, const std::filesystem::path& folder, Results& results) {
    const Bitmap ground = paintLand(area, renderer);
    checkNothingIsCutOff(area, ground);
    const std::vector<MapTipGeometory> tiles = tilesOf(area);
    std::string list;
    if (area.id == 0) {
        const Bitmap sheet = packTiles(area, ground, tiles, list);
        results.write(folder / "pictures/Map0.picture", packedTexture::pack(sheet));
        results.write(folder / "pictures/Map0.xml", list);
        return;
    }
    // Rounded up: of 51 tiles the first half gets 26 and the second 25.
    const auto middle = tiles.begin() + static_cast<std::ptrdiff_t>((tiles.size() + 1) / 2);
    for (const int half : {0, 1}) {
        // Each round replaces list, so it has to be written before the next one.
        const Bitmap sheet = packTiles(
            area, ground, half == 0 ? std::vector(tiles.begin(), middle) : std::vector(middle, tiles.end()), list);
        const std::string name = "map_" + std::to_string(area.id) + "_" + std::to_string(half);
        results.write(folder / "served/assets" / (name + "_img.png"), sheet.toPng());
        results.write(folder / "served/assets" / (name + "_img_mini.png"), sheet.resized(0.5, 0.5).toPng());
        results.write(folder / "served/assets" / (name + "_xml.xml"), list);
    }
}

void makeAll(const std::filesystem::path& sources, const std::filesystem::path& drawings,
             const std::filesystem::path& folder, Results& results) {
    std::vector<Area> areas;
    for (const auto& file : std::filesystem::directory_iterator(sources / "areas")) {
        areas.push_back(readArea(file.path()));
    }
    // A directory is read in no particular order, but symbols.json and the numbers of the Map
    // files depend on the order of the areas.
    std::ranges::sort(areas, {}, &Area::id);
    // All areas are checked before the first result is written.
    std::ranges::for_each(areas, check);

    results.write(folder / "world/symbols.json", symbolsOf(areas).write());
    const Renderer renderer(drawings);
    // The calls share one renderer and one Results; apart from these, each works on its own area.
    forEach(areas.size(), [&](std::size_t i) {
        // The index stands in for the id, which agrees as long as the sorted ids run from 0
        // without a gap or a repeat.
        results.write(folder / "world" / ("Map" + std::to_string(i) + ".json"), geometryOf(areas[i]).write());
        makeGround(areas[i], renderer, folder, results);
    });
}

// The whole land on the sea, with a white dot for each stop.
void show(const std::filesystem::path& text, const std::filesystem::path& drawings,
          const std::filesystem::path& picture) {
    constexpr std::uint32_t SEA = 0xFF50E2EC, WHITE = 0xFFFFFFFF;
    constexpr int DOT = 24;
    const Area area = readArea(text);
    // This also keeps the dots below inside the picture: a stop is at least 130 from the edges,
    // and a dot reaches only 24.
    check(area);
    // The painted land is transparent where the sea is, so this color shows through there.
    Bitmap whole(area.width, area.height, Bitmap::pixel(SEA));
    whole.draw(paintLand(area, Renderer(drawings)), 0, 0);
    for (const Area::Stop& stop : area.road) {
        const int x = static_cast<int>(stop.place.x), y = static_cast<int>(stop.place.y);
        for (int row = -DOT; row <= DOT; ++row) {
            for (int column = -DOT; column <= DOT; ++column) {
                // Compares squares, which gives a filled disc around the stop.
                if (row * row + column * column <= DOT * DOT) whole.at(x + column, y + row) = Bitmap::pixel(WHITE);
            }
        }
    }
    Results().write(picture, whole.toPng());
}

}  // namespace

// Three arguments show a single area, four make the whole world. The result is 2 for a wrong
// number of arguments, 1 when something throws and 0 otherwise.
int main(int count, char** arguments) {
    if (count != 4 && count != 5) {
        std::fputs(
            "usage: make_world <content/world> <drawings> <folder> <list>\n"
            "       make_world <text of an area> <drawings> <picture.png>\n",
            stderr);
        return 2;
    }
    try {
        if (count == 4) {
            show(arguments[1], arguments[2], arguments[3]);
            return 0;
        }
        Results results;
        makeAll(arguments[1], arguments[2], arguments[3], results);
        // Comes last, so a run that fails in makeAll does not write its list.
        results.saveList(arguments[4]);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "make_world: %s\n", error.what());
        return 1;
    }
}
