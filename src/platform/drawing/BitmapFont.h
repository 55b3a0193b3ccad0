#pragma once

#include <map>
#include <unordered_map>

#include "platform/data/Xml.h"
#include "platform/drawing/Font.h"

// A font from a picture of its glyphs and a BMFont description.
class BitmapFont : public Font {
public:
    BitmapFont(TexturePtr texture, const Xml& description);

    const std::string& name() const { return _name; }  // as the description gives it

    double size() const override { return _size; }
    double lineHeight(double size) const override { return _lineHeight * size / _size; }
    Glyph glyph(char32_t character, double size) override;
    double kerning(char32_t first, char32_t second, double size) const override;

private:
    std::string _name;
    double _size = 1;
    double _lineHeight = 1;
    std::unordered_map<char32_t, Glyph> _glyphs;
    std::map<std::pair<char32_t, char32_t>, double> _kernings;
};
