#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "platform/drawing/Matrix.h"
#include "platform/drawing/Texture.h"

// Glyphs of one face at any size. Texts that exist keep the font they were made with.
class Font {
public:
    struct Glyph {
        TexturePtr texture;  // null for a blank
        Rectangle place;     // from the pen on the upper edge of the line
        double advance = 0;
    };

    virtual ~Font() = default;

    virtual double size() const = 0;  // the one that a text without a size takes
    virtual double lineHeight(double size) const = 0;
    virtual Glyph glyph(char32_t character, double size) = 0;  // a missing one takes no room
    virtual double kerning(char32_t, char32_t, double) const { return 0; }
    virtual bool wraps() const { return false; }
    virtual std::shared_ptr<Font> bold() { return nullptr; }  // null where it would look the same

    // Changes when the glyphs of all texts are to be fetched again, because the screen needs finer or coarser ones.
    virtual double resolution() const { return 1; }

    // Where a glyph or a text has to stand so that it falls on whole pixels of the screen, if this font cares.
    virtual double crisp(double place) const { return place; }
    virtual Matrix crisp(const Matrix& place) const { return place; }

    // A later registration under a name replaces the earlier one.
    static void add(std::string_view name, std::shared_ptr<Font> font);
    static std::shared_ptr<Font> named(std::string_view name);  // the vector font for an unknown name
};
