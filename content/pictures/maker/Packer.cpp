/*
 * Cuts pictures down to their ink, places them on shelves in an atlas and lists the regions.
 * trim() has to come before pack(), which arranges by the size that is left, and describe() after
 * it, since it reads the places. To find the width, pack() has the pieces arranged at many widths,
 * each time overwriting their places, and then once more at the best one.
 */
#include "Packer.h"

#include <algorithm>
#include <limits>
#include <numeric>
#include <stdexcept>

#include "platform/data/Xml.h"

namespace {

constexpr int GAP = 2;  // between neighbours, so that smoothing never reaches over
constexpr int RIM = 1;  // of it belongs to a trimmed piece, whose edges stay soft when it turns

struct Shelf {
    // `used` is where the next piece begins, with the gap behind the last one already counted.
    int y, height, used;
};

// The higher ones first, each on the lowest shelf with room. Returns the height that is used, or 0 when it isn't enough.
int arrange(std::vector<Piece>& pieces, const std::vector<std::size_t>& order, int width) {
    std::vector<Shelf> shelves;
    // The gap at the top and left edge; each piece brings its own to the right and below.
    int top = GAP;
    for (const std::size_t index : order) {
        Piece& piece = pieces[index];
        const int wide = piece.picture.width() + GAP, high = piece.picture.height() + GAP;
        auto best = shelves.end();
        for (auto shelf = shelves.begin(); shelf != shelves.end(); ++shelf) {
            // A piece has to fill more than two thirds of a shelf, or small ones would waste tall
            // shelves. On a shelf of 30, a height of 21 is let in (63 > 60) and one of 20 is not.
            // Both heights include the gap.
            const bool hasRoom = shelf->used + wide <= width && high <= shelf->height && high * 3 > shelf->height * 2;
            if (hasRoom && (best == shelves.end() || shelf->height < best->height)) best = shelf;
        }
        if (best == shelves.end()) {
            if (GAP + wide > width) return 0;
            // The first piece sets the height of its shelf. This relies on the order from high to
            // low.
            shelves.push_back({top, high, GAP});
            best = std::prev(shelves.end());
            top += high;
        }
        piece.x = best->used;
        piece.y = best->y;
        best->used += wide;
    }
    return top;
}

int roundedUp(int side) {
    // To a multiple of 4: 13 becomes 16, and 0 stays 0, which bestWidth() needs to notice a
    // failure.
    return (side + 3) / 4 * 4;
}

// Empty corners are loaded, too, so the smallest picture wins, unless it is a long strip: that may have to lie in another.
int bestWidth(std::vector<Piece>& pieces, const std::vector<std::size_t>& order) {
    constexpr int STEP = 32;
    int best = 0, least = std::numeric_limits<int>::max();
    for (int width = STEP; width <= Bitmap::LARGEST_SIDE; width += STEP) {
        const int height = roundedUp(arrange(pieces, order, width)), longer = std::max(width, height);
        // At the same area the squarer one is cheaper: 512 × 512 costs 262144 + 16384, but 1024 ×
        // 256 costs 262144 + 65536.
        const int cost = width * height + longer * longer / 16;
        if (height == 0 || height > Bitmap::LARGEST_SIDE || cost >= least) continue;
        best = width;
        least = cost;
    }
    if (best == 0) throw std::runtime_error("the pictures don't fit into one atlas");
    return best;
}

}  // namespace

void trim(Piece& piece) {
    const Bitmap& whole = piece.picture;
    // Set before the return, so that untrimmed pieces know their full size, too.
    piece.fullWidth = whole.width();
    piece.fullHeight = whole.height();
    if (!piece.isTrimmed) return;
    // The bounds start inside out, so they stay that way when no pixel has any alpha. `right` and
    // `bottom` lie one past the last pixel.
    int left = whole.width(), right = 0, top = whole.height(), bottom = 0;
    for (int y = 0; y < whole.height(); ++y) {
        for (int x = 0; x < whole.width(); ++x) {
            if (whole.at(x, y) >> 24 == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    if (right <= left) throw std::runtime_error(piece.name + " is blank");
    Bitmap part(right - left, bottom - top);
    for (int y = 0; y < part.height(); ++y) {
        for (int x = 0; x < part.width(); ++x) part.at(x, y) = whole.at(left + x, top + y);
    }
    piece.offsetX = left;
    piece.offsetY = top;
    // Comes last, for `whole` refers to the picture that is replaced here.
    piece.picture = std::move(part);
}

Bitmap pack(std::vector<Piece>& pieces) {
    std::vector<std::size_t> order(pieces.size());
    std::iota(order.begin(), order.end(), std::size_t{0});
    // Pieces of the same height keep their order, so the same input gives the same atlas.
    std::ranges::stable_sort(order, std::greater(), [&](std::size_t i) { return pieces[i].picture.height(); });
    const int width = bestWidth(pieces, order);
    Bitmap atlas(width, roundedUp(arrange(pieces, order, width)));
    for (const Piece& piece : pieces) {
        for (int y = 0; y < piece.picture.height(); ++y) {
            for (int x = 0; x < piece.picture.width(); ++x) atlas.at(piece.x + x, piece.y + y) = piece.picture.at(x, y);
        }
    }
    return atlas;
}

std::string describe(const std::vector<Piece>& pieces) {
    Xml root{"TextureAtlas"};
    for (const Piece& piece : pieces) {
        const auto number = [](int value) { return std::to_string(value); };
        // A trimmed piece at x = 2 with a width of 10 is listed at 1 with 12. Its offset shrinks
        // by the same 1, so the ink stays where it was. Two neighbours share the gap of 2, one
        // pixel each.
        const int rim = piece.isTrimmed ? RIM : 0;
        Xml region{"SubTexture",
                   {{"name", piece.name},
                    {"x", number(piece.x - rim)},
                    {"y", number(piece.y - rim)},
                    {"width", number(piece.picture.width() + 2 * rim)},
                    {"height", number(piece.picture.height() + 2 * rim)}}};
        if (piece.isTrimmed) {
            region.attributes.insert(region.attributes.end(), {{"offsetX", number(piece.offsetX - rim)},
                                                               {"offsetY", number(piece.offsetY - rim)},
                                                               {"fullWidth", number(piece.fullWidth)},
                                                               {"fullHeight", number(piece.fullHeight)}});
        }
        root.children.push_back(std::move(region));
    }
    return root.write();
}
