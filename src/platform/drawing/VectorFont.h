#pragma once

#include <memory>
#include <unordered_map>

#include "platform/drawing/Font.h"
#include "platform/drawing/OutlineFace.h"

// The one outline font of the game, made heavier by an outline of its own color. Its glyphs are drawn when a text first
// needs them, and stay. In place of one that the font lacks stands a box.
class VectorFont : public Font {
public:
    explicit VectorFont(std::shared_ptr<const MappedFile> file, bool isBold = false);
    ~VectorFont() override;

    static void setPixelScale(double scale);  // pixels of the screen for each unit of the layout; texts follow it

    double size() const override { return 24; }
    double lineHeight(double size) const override;
    Glyph glyph(char32_t character, double size) override;
    bool wraps() const override { return true; }
    std::shared_ptr<Font> bold() override;
    double resolution() const override;
    double crisp(double place) const override;
    Matrix crisp(const Matrix& place) const override;

private:
    struct Page;

    Glyph make(char32_t character, int pixels);
    TexturePtr store(const Bitmap& picture);

    OutlineFace _face;
    std::unordered_map<std::uint64_t, Glyph> _glyphs;  // by size in pixels and character
    double _drawnFor = 1;                              // the pixel scale of these glyphs
    std::unique_ptr<Page> _page;
    std::shared_ptr<Font> _bold;  // made when a text first asks for it
};
