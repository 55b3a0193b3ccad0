/*
 * Fills two tables from a font description, glyphs by character and kerning by character pair, in
 * the description's own units, and scales each value by size / _size when asked. "info" has to be
 * read before "common", since a missing line height falls back to the size found there. A
 * character without an entry is noted as missing content and yields an empty glyph.
 */
#include "platform/drawing/BitmapFont.h"

#include <cmath>

#include "platform/data/Numbers.h"
#include "platform/data/Unicode.h"
#include "platform/drawing/MissingContent.h"

BitmapFont::BitmapFont(TexturePtr texture, const Xml& description) {
    if (const Xml* info = description.child("info")) {
        _name = info->attribute("face");
        // The sign is dropped, and a size of zero leaves _size at 1, so the later divisions by it
        // never meet zero.
        if (const double size = std::abs(info->number("size")); size > 0) _size = size;
    }
    if (const Xml* common = description.child("common")) _lineHeight = common->number("lineHeight", _size);
    if (const Xml* characters = description.child("chars")) {
        for (const Xml& one : characters->children) {
            const Rectangle region{one.number("x"), one.number("y"), one.number("width"), one.number("height")};
            const Rectangle place{one.number("xoffset"), one.number("yoffset"), region.width, region.height};
            // A glyph without area, such as a space, has no texture but keeps its advance. A
            // repeated id replaces the earlier entry.
            _glyphs[toUint(one.number("id"))] = {region.isEmpty() ? nullptr : Texture::region(texture, region), place,
                                                 one.number("xadvance")};
        }
    }
    if (const Xml* kernings = description.child("kernings")) {
        for (const Xml& one : kernings->children) {
            _kernings[{toUint(one.number("first")), toUint(one.number("second"))}] = one.number("amount");
        }
    }
}

Font::Glyph BitmapFont::glyph(char32_t character, double size) {
    const auto found = _glyphs.find(character);
    if (found == _glyphs.end()) {
        std::string letter = _name + " ";
        appendCharacter(letter, character);
        missingContent::note("letter", letter);
        return {};
    }
    // A font described at 32 and asked for at 16 gives 0.5, which turns an advance of 20 into 10.
    const double scale = size / _size;
    const auto& [texture, place, advance] = found->second;
    return {texture, {place.x * scale, place.y * scale, place.width * scale, place.height * scale}, advance * scale};
}

double BitmapFont::kerning(char32_t first, char32_t second, double size) const {
    const auto found = _kernings.find({first, second});
    return found == _kernings.end() ? 0 : found->second * size / _size;
}
