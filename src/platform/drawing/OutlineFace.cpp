#include "platform/drawing/OutlineFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>

#include "platform/data/MappedFile.h"
#include "platform/data/Numbers.h"

namespace {

constexpr double UNITS = 64;  // in a pixel

// One closed line of a character, measured in sizes of the font.
struct Contour {
    int first, last;  // points
    double left = 9, right = -9, top = -9, bottom = 9, length = 0;

    Contour(const FT_Outline& outline, int number, int pixels)
        : first(number ? outline.contours[number - 1] + 1 : 0), last(outline.contours[number]) {
        for (int i = first; i <= last; ++i) {
            const FT_Vector at = outline.points[i], next = outline.points[i == last ? first : i + 1];
            const double x = double(at.x) / UNITS / pixels, y = double(at.y) / UNITS / pixels;
            left = std::min(left, x);
            right = std::max(right, x);
            bottom = std::min(bottom, y);
            top = std::max(top, y);
            length += std::hypot(next.x - at.x, next.y - at.y) / UNITS / pixels;
        }
    }

    // The two strokes or the ring that make a kana voiced.
    bool isMark() const { return left > 0.69 && bottom > 0.35 && right - left < 0.22 && top - bottom < 0.22; }
    bool isStrokeOfMark() const { return isMark() && right - left < 0.09; }
};

bool isKana(char32_t character) {
    return character >= 0x3041 && character <= 0x30FF;
}

// How much is added on every side. Characters with many strokes would run into a blot.
double thickening(double edges, int pixels) {
    constexpr double MOST = 0.036, OPEN = 7.5;
    const double share = MOST * std::pow(std::min(1.0, OPEN / edges), 1.6);
    return pixels < 20 ? share * 0.6 : share;
}

// Leaves only the marks of a kana, a little apart from each other and from the rest, or only the rest.
void separate(FT_Outline& outline, int pixels, bool areMarksWanted) {
    int points = 0, contours = 0;
    for (int number = 0, first = 0; number < outline.n_contours; ++number) {
        const Contour contour(outline, number, pixels);
        const int last = contour.last;
        if (contour.isMark() == areMarksWanted) {
            const double right = contour.isStrokeOfMark() ? (contour.left > 0.8 ? 0.05 : 0.015) : 0.01;
            const FT_Pos moveX = areMarksWanted ? std::lround(right * pixels * UNITS) : 0;
            const FT_Pos moveY = areMarksWanted ? std::lround(0.02 * pixels * UNITS) : 0;
            for (int i = first; i <= last; ++i, ++points) {
                outline.points[points] = {outline.points[i].x + moveX, outline.points[i].y + moveY};
                outline.tags[points] = outline.tags[i];
            }
            outline.contours[contours++] = static_cast<short>(points - 1);
        }
        first = last + 1;
    }
    outline.n_points = static_cast<short>(points);
    outline.n_contours = static_cast<short>(contours);
}

Bitmap white(const FT_Bitmap& mask) {
    Bitmap result(toInt(mask.width), toInt(mask.rows));
    for (int y = 0; y < result.height(); ++y) {
        for (int x = 0; x < result.width(); ++x) {
            result.at(x, y) = mask.buffer[static_cast<std::ptrdiff_t>(y) * mask.pitch + x] * 0x01010101U;
        }
    }
    return result;
}

OutlineFace::Drawn joined(const OutlineFace::Drawn& a, const OutlineFace::Drawn& b) {
    const int left = std::min(a.left, b.left), top = std::max(a.top, b.top);
    const int right = std::max(a.left + a.picture.width(), b.left + b.picture.width());
    const int bottom = std::min(a.top - a.picture.height(), b.top - b.picture.height());
    OutlineFace::Drawn result{Bitmap(right - left, top - bottom), left, top};
    for (const auto* part : {&a, &b}) result.picture.draw(part->picture, part->left - left, top - part->top);
    return result;
}

}  // namespace

OutlineFace::OutlineFace(std::shared_ptr<const MappedFile> file, double heavier)
    : _file(std::move(file)), _heavier(heavier) {
    if (FT_Init_FreeType(&_library)) return;
    FT_Stroker_New(_library, &_stroker);
    const std::string_view bytes = _file ? _file->bytes() : std::string_view();
    const auto* const start = reinterpret_cast<const FT_Byte*>(bytes.data());
    if (FT_New_Memory_Face(_library, start, static_cast<FT_Long>(bytes.size()), 0, &_face)) _face = nullptr;
}

OutlineFace::~OutlineFace() {
    if (_stroker) FT_Stroker_Done(_stroker);
    if (_library) FT_Done_FreeType(_library);
}

double OutlineFace::ascender() const {
    return _face ? double(_face->ascender) / _face->units_per_EM : 0;
}

double OutlineFace::lineHeight() const {
    return _face ? double(_face->height) / _face->units_per_EM : 0;
}

OutlineFace::Drawn OutlineFace::ink(FT_Glyph shape, double thicker) const {
    FT_Stroker_Set(_stroker, std::lround(thicker * UNITS), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&shape, _stroker, false, true);
    Drawn drawn;
    if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        const auto* const ink = reinterpret_cast<FT_BitmapGlyph>(shape);
        drawn = {white(ink->bitmap), ink->left, ink->top};
    }
    FT_Done_Glyph(shape);
    return drawn;
}

std::optional<OutlineFace::Drawn> OutlineFace::draw(char32_t character, int pixels) const {
    if (!_face || !FT_Get_Char_Index(_face, character)) return {};
    FT_Set_Pixel_Sizes(_face, 0, toUint(pixels));
    if (FT_Load_Char(_face, character, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING)) return {};
    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(_face->glyph, &shape)) return {};

    double edges = 0;
    bool hasMarks = false;
    for (int number = 0; number < _face->glyph->outline.n_contours; ++number) {
        const Contour contour(_face->glyph->outline, number, pixels);
        edges += contour.length;
        hasMarks |= isKana(character) && contour.isMark();
    }
    const double thicker = (thickening(edges, pixels) + _heavier) * pixels;
    Drawn drawn;
    if (hasMarks) {
        // As heavy as the rest, their strokes would run together.
        constexpr double LIGHTER = 0.55;
        FT_Glyph marks = nullptr;
        FT_Glyph_Copy(shape, &marks);
        separate(reinterpret_cast<FT_OutlineGlyph>(shape)->outline, pixels, false);
        separate(reinterpret_cast<FT_OutlineGlyph>(marks)->outline, pixels, true);
        drawn = joined(ink(shape, thicker), ink(marks, thicker * LIGHTER));
    } else {
        drawn = ink(shape, thicker);
    }
    drawn.advance = double(_face->glyph->advance.x) / UNITS;
    return drawn;
}
