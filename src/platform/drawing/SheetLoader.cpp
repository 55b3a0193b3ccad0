/*
 * Cuts a sheet and its list of regions into horizontal parts and makes an atlas of each. The cuts
 * are found first and gathered into parts of limited size; then loadNext makes one atlas and has
 * the run loop call it for the next. The state between these calls lives in one shared Loading.
 * The callback gets all atlases together at the end, which for a single part is before load
 * returns.
 */
#include "platform/drawing/SheetLoader.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

#include "platform/data/Numbers.h"
#include "platform/data/Xml.h"
#include "platform/flow/RunLoop.h"

namespace {

using sheetLoader::Atlases;
using sheetLoader::Sheet;

constexpr int LARGEST_PART = 1 << 20;  // pixels

struct Rows {
    int top, bottom;
};

// Points into the data of the sheet instead of copying rows. There is no data when the sheet has
// none or is too short for these rows.
Pixels cut(const Pixels& sheet, Rows rows) {
    Pixels part = sheet;
    part.levels = 1;
    part.height = rows.bottom - rows.top;
    part.data =
        rows.bottom <= sheet.height && sheet.data ? sheet.data + std::ptrdiff_t{rows.top} * sheet.width : nullptr;
    return part;
}

// What the list says of these rows, as if they were the whole sheet.
std::string cut(const Xml& list, double scale, Rows rows) {
    Xml part{list.name};
    // Taken as a copy, because its y is rewritten. The list counts in unscaled units and the rows
    // in pixels: at scale 0.5, y 300 is pixel 150, and in a part from row 100 it becomes (150 −
    // 100) / 0.5 = 100.
    for (Xml region : list.children) {
        const double y = region.number("y") * scale;
        if (y < rows.top || y >= rows.bottom) continue;
        for (auto& [name, value] : region.attributes) {
            if (name == "y") value = numberText((y - rows.top) / scale);
        }
        part.children.push_back(std::move(region));
    }
    return part.write();
}

// The first and last row and, between regions, those in the middle, since regions may have a rim.
std::vector<int> cutsOf(const Xml& list, double scale, int height) {
    std::vector<Rows> regions;
    for (const Xml& region : list.children) {
        const double top = region.number("y") * scale;
        // Rounded outward, so that a cut can't touch a pixel that a region covers only partly.
        regions.push_back({toInt(std::floor(top)), toInt(std::ceil(top + region.number("height") * scale))});
    }
    std::ranges::sort(regions, {}, &Rows::top);
    std::vector<int> cuts{0};
    int end = 0;
    for (const Rows& region : regions) {
        // The end is the lowest bottom so far, as a tall region may reach past later ones. Regions
        // at 0–10 and 14–30 in a height of 40 give the cuts 0, 12, 40.
        const int middle = std::midpoint(end, region.top);
        if (region.top >= end && middle > cuts.back() && middle < height) cuts.push_back(middle);
        end = std::max(end, region.bottom);
    }
    cuts.push_back(height);
    return cuts;
}

std::vector<Rows> partsOf(const Sheet& sheet, const Xml& list) {
    const std::vector<int> cuts = cutsOf(list, sheet.scale, sheet.pixels.height);
    const int mostRows = LARGEST_PART / sheet.pixels.width;
    std::vector<Rows> parts{{0, cuts[1]}};
    for (std::size_t i = 2; i < cuts.size(); ++i) {
        // A part grows until the next stretch would make it too large. At width 2048 it may have
        // 512 rows, so cuts at 0, 300, 500, 700 give 0–500 and 500–700. A stretch without a gap
        // stays whole even if it is larger.
        if (cuts[i] - parts.back().top > mostRows) {
            parts.push_back({cuts[i - 1], cuts[i]});
        } else {
            parts.back().bottom = cuts[i];
        }
    }
    return parts;
}

// A GPU that has lost its pictures gets the parts again one after the other. The first that is asked for reads the sheet.
TextureStorage::Restore readOnce(TextureStorage::Restore read) {
    constexpr int KEPT = 5000;  // milliseconds
    struct Reading : Owner {
        Pixels pixels;
    };
    return [read = std::move(read), sheet = std::make_shared<Reading>()] {
        // Copies of this function share the reading. A read without data is tried again at the
        // next request.
        if (!sheet->pixels.data) {
            sheet->pixels = read();
            RunLoop::instance().setTimer(*sheet, KEPT, [reading = sheet.get()] { reading->pixels = {}; });
        }
        return sheet->pixels;
    };
}

struct Loading {
    Sheet sheet;
    Xml list;
    std::vector<Rows> parts;
    std::function<void(Atlases)> loaded;
    Atlases atlases = {};
};

void loadNext(Owner& owner, const std::shared_ptr<Loading>& loading) {
    const Sheet& sheet = loading->sheet;
    // The number of atlases made so far is also the index of the next part.
    const Rows part = loading->parts[loading->atlases.size()];
    const auto read = [read = sheet.read, part] { return cut(read(), part); };
    loading->atlases.push_back(std::make_shared<TextureAtlas>(Texture::fromPixels(cut(sheet.pixels, part), read),
                                                              cut(loading->list, sheet.scale, part), sheet.scale));
    if (loading->atlases.size() == loading->parts.size()) return loading->loaded(std::move(loading->atlases));
    RunLoop::instance().later(owner, [&owner, loading] { loadNext(owner, loading); });
}

}  // namespace

void sheetLoader::load(Owner& owner, Sheet sheet, std::function<void(Atlases)> loaded) {
    std::optional<Xml> list = Xml::parse(sheet.list);
    if (!list || !sheet.pixels.data) return loaded({});
    std::vector<Rows> parts = partsOf(sheet, *list);
    // Wrapped once before the parts copy it, so that they all share one reading of the sheet.
    sheet.read = readOnce(std::move(sheet.read));
    loadNext(owner, std::make_shared<Loading>(
                        Loading{std::move(sheet), std::move(*list), std::move(parts), std::move(loaded)}));
}
