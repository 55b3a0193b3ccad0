/*
 * Renders single characters of a font in memory into white bitmaps, through FreeType. If the
 * library or the face can't be opened, the face stays null and draw returns nothing. Otherwise
 * draw loads the outline without hinting, then narrows, thickens and shifts it before it is
 * rasterized. The font file is held as a member because FreeType goes on reading its bytes while
 * the face lives.
 */
#include "platform/drawing/OutlineFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <algorithm>
#include <cmath>

#include "platform/data/MappedFile.h"
#include "platform/data/Numbers.h"

namespace {

constexpr double UNITS = 64;     // in a pixel
constexpr double WHOLE = 65536;  // in FreeType's factors

bool isKanji(char32_t character) {
    return character >= 0x4E00 && character <= 0x9FFF;
}

// Many strokes would run into each other in a small one.
double roomForStrokes(char32_t character, int pixels) {
    // A kanji gets none of its usual thickening up to 12 pixels and all of it from 28; at 20 it is
    // (20 - 12) / 16 = 0.5.
    constexpr double NONE = 12, ENOUGH = 28;
    return isKanji(character) ? std::clamp((pixels - NONE) / (ENOUGH - NONE), 0.0, 1.0) : 1;
}

Bitmap white(const FT_Bitmap& mask) {
    Bitmap result(toInt(mask.width), toInt(mask.rows));
    for (int y = 0; y < result.height(); ++y) {
        for (int x = 0; x < result.width(); ++x) {
            // The coverage goes into all four bytes, so 0x80 becomes 0x80808080: white already
            // multiplied by its alpha. Rows lie a pitch apart, which can be more than the width.
            result.at(x, y) = mask.buffer[static_cast<std::ptrdiff_t>(y) * mask.pitch + x] * 0x01010101U;
        }
    }
    return result;
}

}  // namespace

OutlineFace::OutlineFace(std::shared_ptr<const MappedFile> file, double heavier)
    : _file(std::move(file)), _heavier(heavier) {
    if (FT_Init_FreeType(&_library)) return;
    const std::string_view bytes = _file ? _file->bytes() : std::string_view();
    const auto* const start = reinterpret_cast<const FT_Byte*>(bytes.data());
    if (FT_New_Memory_Face(_library, start, static_cast<FT_Long>(bytes.size()), 0, &_face)) _face = nullptr;
}

OutlineFace::~OutlineFace() {
    // This frees the face too, while the bytes it reads from are still held.
    if (_library) FT_Done_FreeType(_library);
}

double OutlineFace::stretch(char32_t character) {
    return (character >= '0' && character <= '9') || character == '%' ? 0.78 : 1;
}

double OutlineFace::thickening(char32_t character) {
    return isKanji(character) ? 0.035 : stretch(character) < 1 ? 0.07 : 0.05;
}

std::optional<OutlineFace::Drawn> OutlineFace::draw(char32_t character, int pixels) const {
    if (!_face || !FT_Get_Char_Index(_face, character)) return {};
    FT_Set_Pixel_Sizes(_face, 0, toUint(pixels));
    if (FT_Load_Char(_face, character, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING)) return {};
    FT_GlyphSlot glyph = _face->glyph;
    // The thickening below isn't added to the advance, so heavier strokes don't move the next
    // character.
    const double advance = stretch(character) * double(glyph->linearHoriAdvance) / WHOLE;

    const FT_Matrix narrower{std::lround(stretch(character) * WHOLE), 0, 0, std::lround(WHOLE)};
    FT_Outline_Transform(&glyph->outline, &narrower);
    // Outlines are measured in 64ths of a pixel: a digit at 20 pixels gets 0.07 * 20 * 64 = 89.6,
    // rounded to 90, or about 1.4 pixels.
    const FT_Pos thicker =
        std::lround((thickening(character) * roomForStrokes(character, pixels) + _heavier) * pixels * UNITS);
    FT_Outline_Embolden(&glyph->outline, thicker);
    FT_Outline_Translate(&glyph->outline, -thicker / 2, -thicker / 2);  // it grew to the right and upwards
    if (FT_Render_Glyph(glyph, FT_RENDER_MODE_NORMAL)) return {};
    return Drawn{white(glyph->bitmap), glyph->bitmap_left, glyph->bitmap_top, advance};
}
