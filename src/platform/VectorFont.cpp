/*
 * Draws glyphs with FreeType, slightly thickened, and packs them into shared texture pages.
 * glyph() looks in a cache by character and pixel size; on a miss make() renders the outline and
 * store() puts the picture on the current page. Cached measures are in pixels and are scaled to
 * the wanted size on the way out.
 */
#include "platform/VectorFont.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>

#include "platform/Numbers.h"

namespace {

constexpr int PAGE_SIDE = 1024;
constexpr double UNITS = 64;  // in a pixel

double pixelScale = 1;

// How long all edges of a character are, in sizes of the font.
double edgeLength(const FT_Outline& outline, int pixels) {
    double length = 0;
    for (int contour = 0, first = 0; contour < outline.n_contours; ++contour) {
        const int last = outline.contours[contour];
        for (int i = first; i <= last; ++i) {
            // The last point joins the first again. Control points of curves count like the
            // others, so the length is approximate.
            const FT_Vector from = outline.points[i], to = outline.points[i == last ? first : i + 1];
            length += std::hypot(from.x - to.x, from.y - to.y);
        }
        first = last + 1;
    }
    return length / UNITS / pixels;
}

// How many pixels are added on every side. Characters with many strokes would run into a blot.
double thickening(const FT_Outline& outline, int pixels) {
    constexpr double MOST = 0.036, OPEN = 7.5;
    // An edge length up to 7.5 gives the full 0.036; 15 gives 0.036 * 0.5^1.6 = 0.0119, which at
    // 40 pixels adds 0.475.
    const double share = MOST * std::pow(std::min(1.0, OPEN / edgeLength(outline, pixels)), 1.6);
    return pixels * (pixels < 20 ? share * 0.6 : share);
}

Bitmap picture(const FT_Bitmap& mask) {
    Bitmap result(toInt(mask.width), toInt(mask.rows));
    for (int y = 0; y < result.height(); ++y) {
        for (int x = 0; x < result.width(); ++x) {
            // Coverage goes into all four channels, which makes white multiplied by its alpha:
            // 0x80 becomes 0x80808080. Rows are `pitch` bytes apart, which can be more than the
            // width.
            result.at(x, y) = mask.buffer[static_cast<std::ptrdiff_t>(y) * mask.pitch + x] * 0x01010101U;
        }
    }
    return result;
}

}  // namespace

struct VectorFont::Face {
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    FT_Stroker stroker = nullptr;

    explicit Face(const std::string& file) {
        if (FT_Init_FreeType(&library)) return;
        // FreeType doesn't copy these bytes, so `_file` must stay as it is while the face lives.
        FT_New_Memory_Face(library, reinterpret_cast<const FT_Byte*>(file.data()), static_cast<FT_Long>(file.size()), 0,
                           &face);
        FT_Stroker_New(library, &stroker);
    }
    ~Face() {
        if (stroker) FT_Stroker_Done(stroker);
        // This closes the face too.
        if (library) FT_Done_FreeType(library);
    }
    Face(const Face&) = delete;
    Face& operator=(const Face&) = delete;
};

// A picture that fills up with glyphs, row by row.
struct VectorFont::Page {
    std::shared_ptr<Bitmap> copy = std::make_shared<Bitmap>(PAGE_SIDE, PAGE_SIDE);
    // The function hands out the whole page as it stands, so store() has to keep the copy up to
    // date.
    std::shared_ptr<TextureStorage> storage =
        std::make_shared<TextureStorage>(*copy, [copy = copy] { return *copy; });
    int x = 1, y = 1, rowHeight = 0;
};

VectorFont::VectorFont(std::string file) : _file(std::move(file)), _face(std::make_unique<Face>(_file)) {}

VectorFont::~VectorFont() = default;

void VectorFont::setPixelScale(double scale) {
    pixelScale = std::clamp(scale, 1.0, 3.0);
}

double VectorFont::lineHeight(double size) const {
    const FT_Face face = _face->face;
    return face ? size * face->height / face->units_per_EM : size;
}

Font::Glyph VectorFont::glyph(char32_t character, double size) {
    // Size 12 at a scale of 2 is drawn with 24 pixels, and its measures are halved below. Above
    // 400 pixels the glyph is stretched instead.
    const int pixels = std::clamp(toInt(std::round(size * pixelScale)), 1, 400);
    const std::uint64_t key = std::uint64_t{character} << 32 | static_cast<std::uint32_t>(pixels);
    auto found = _glyphs.find(key);
    // A glyph that failed is kept as well, so it isn't tried again.
    if (found == _glyphs.end()) found = _glyphs.emplace(key, make(character, pixels)).first;
    const auto& [texture, place, advance] = found->second;
    const double scale = size / pixels;
    return {texture, {place.x * scale, place.y * scale, place.width * scale, place.height * scale}, advance * scale};
}

Font::Glyph VectorFont::make(char32_t character, int pixels) {
    const FT_Face face = _face->face;
    if (!face) return {};
    FT_Set_Pixel_Sizes(face, 0, toUint(pixels));
    if (FT_Load_Char(face, character, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING)) return {};
    const double advance = static_cast<double>(face->glyph->advance.x) / UNITS;
    const double ascender = static_cast<double>(face->ascender) * pixels / face->units_per_EM;
    const double thicker = thickening(face->glyph->outline, pixels);

    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(face->glyph, &shape)) return {};
    FT_Stroker_Set(_face->stroker, std::lround(thicker * UNITS), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // Replaces the shape by its outer border and frees the old one.
    FT_Glyph_StrokeBorder(&shape, _face->stroker, false, true);
    Glyph glyph{nullptr, {}, advance};
    if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        const auto* const drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        // A space has no picture, but its advance counts.
        if (drawn->bitmap.width > 0) {
            glyph.texture = store(picture(drawn->bitmap));
            // FreeType measures `top` upwards from the baseline, while the place counts down from
            // the ascender: 30 - 22 = 8.
            glyph.place = {double(drawn->left), ascender - drawn->top, double(drawn->bitmap.width), double(drawn->bitmap.rows)};
        }
    }
    // Frees the bitmap glyph, or the outline if rendering failed.
    FT_Done_Glyph(shape);
    return glyph;
}

TexturePtr VectorFont::store(const Bitmap& picture) {
    // One pixel stays free between glyphs, so that smoothing doesn't draw in a neighbour. At x =
    // 1000 a glyph 30 wide would need 1031 and starts a new row.
    if (_page && _page->x + picture.width() + 1 > PAGE_SIDE) {
        _page->x = 1;
        _page->y += _page->rowHeight + 1;
        _page->rowHeight = 0;
    }
    // Gaps on the old page aren't filled later; the textures made from it were given its storage.
    if (!_page || _page->y + picture.height() + 1 > PAGE_SIDE) _page = std::make_unique<Page>();
    Page& page = *_page;
    const Rectangle region{double(page.x), double(page.y), double(picture.width()), double(picture.height())};
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) page.copy->at(page.x + x, page.y + y) = picture.at(x, y);
    }
    page.storage->upload(picture, page.x, page.y);
    page.x += picture.width() + 1;
    page.rowHeight = std::max(page.rowHeight, picture.height());
    return std::make_shared<Texture>(page.storage, region, Point{}, region.width, region.height);
}
