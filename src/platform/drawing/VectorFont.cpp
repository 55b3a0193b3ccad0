/*
 * Draws letters at the exact pixel size of the screen and keeps them in shared pictures. glyph()
 * looks in its cache first; if the letter is missing, make() has the face draw it and store() puts
 * it on the current page. The pixel scale is common to all vector fonts, and each font notices a
 * change at its next glyph.
 */
#include "platform/drawing/VectorFont.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/data/Numbers.h"
#include "platform/data/Unicode.h"

namespace {

// Larger letters are drawn at this size and stretched.
constexpr int LARGEST = 400;                // pixels
constexpr double LINE = 1.14, BASE = 0.95;  // the height of a line and where its letters stand, in sizes
constexpr int PAGE_WIDTH = 1024, FIRST_PAGE_HEIGHT = 128, LARGEST_PAGE_HEIGHT = 1024;

double pixelScale = 1;

}  // namespace

// A picture that fills up with glyphs, row by row. The first one is low, since the title has few letters.
struct VectorFont::Page {
    explicit Page(int height) : copy(std::make_shared<Bitmap>(PAGE_WIDTH, height)) {}

    std::shared_ptr<Bitmap> copy;
    // Shares the copy instead of the page, so that restoring also brings back glyphs added later,
    // even when the page itself is gone.
    std::shared_ptr<TextureStorage> storage = std::make_shared<TextureStorage>(*copy, [copy = copy] { return *copy; });
    // One free pixel around each glyph keeps its neighbors out of smoothed edges.
    int x = 1, y = 1, rowHeight = 0;
};

VectorFont::VectorFont(std::shared_ptr<const MappedFile> file, bool isBold)
    : _face(std::move(file), isBold ? 0.04 : 0) {}

VectorFont::~VectorFont() = default;

void VectorFont::setPixelScale(double scale) {
    pixelScale = std::clamp(scale, 0.4, 3.0);
}

double VectorFont::lineHeight(double size) const {
    return size * LINE;
}

std::shared_ptr<Font> VectorFont::bold() {
    if (!_bold) _bold = std::make_shared<VectorFont>(_face.file(), true);
    return _bold;
}

double VectorFont::resolution() const {
    return pixelScale;
}

double VectorFont::crisp(double place) const {
    // At a scale of 2, 10.3 becomes 10.5, which is pixel 21.
    return std::round(place * pixelScale) / pixelScale;
}

Matrix VectorFont::crisp(const Matrix& place) const {
    const auto& [a, b, c, d, x, y] = place;
    const auto isWhole = [](double scale) { return std::abs(scale - pixelScale) < 1e-9; };
    // Only unturned text at exactly the screen's scale is moved to whole pixels. Anything else
    // would be blurred anyway, and would jerk while it grows or turns.
    if (!isWhole(a) || b != 0 || c != 0 || !isWhole(d)) return place;
    return {a, b, c, d, std::round(x), std::round(y)};
}

Font::Glyph VectorFont::glyph(char32_t character, double size) {
    // Stores the new scale while comparing the old one. Old pages live on as long as a text still
    // shows their glyphs.
    if (std::exchange(_drawnFor, pixelScale) != pixelScale) {
        _glyphs.clear();
        _page.reset();
    }
    const int pixels = std::clamp(toInt(std::round(size * pixelScale)), 1, LARGEST);
    const std::uint64_t key = std::uint64_t{character} << 32 | static_cast<std::uint32_t>(pixels);
    auto found = _glyphs.find(key);
    // Empty results are kept too, so a character that cannot be drawn is tried only once.
    if (found == _glyphs.end()) found = _glyphs.emplace(key, make(character, pixels)).first;
    const auto& [texture, place, advance] = found->second;
    // A glyph is drawn pixel by pixel; only the pen moves by the exact size, so that a text is as wide on every screen.
    const double scale = pixels < LARGEST ? 1 / pixelScale : size / pixels;
    // Size 20.2 at a scale of 1.5 is drawn with 30 pixels. The picture shrinks by 1.5 to match the
    // screen's pixels, while the advance is multiplied by 20.2 / 30.
    return {texture,
            {place.x * scale, place.y * scale, place.width * scale, place.height * scale},
            advance * size / pixels};
}

Font::Glyph VectorFont::make(char32_t character, int pixels) {
    auto drawn = _face.draw(character, pixels);
    // A visible character that the font lacks appears as a box; an invisible one takes no room at
    // all.
    if (!drawn && hasInk(character)) drawn = _face.draw(U'□', pixels);
    if (!drawn) return {};
    const auto& [picture, left, top, advance] = *drawn;
    if (picture.pixels().empty()) return {nullptr, {}, advance};
    // From the top of the line down to the picture: at 100 pixels the letters stand at 95, so one
    // that rises 70 begins at 25.
    const double above = BASE * pixels - top;
    return {
        store(picture), {double(left), std::round(above), double(picture.width()), double(picture.height())}, advance};
}

TexturePtr VectorFont::store(const Bitmap& picture) {
    if (_page && _page->x + picture.width() + 1 > PAGE_WIDTH) {
        _page->x = 1;
        _page->y += _page->rowHeight + 1;
        _page->rowHeight = 0;
    }
    const int room = _page ? _page->copy->height() - _page->y : 0;
    if (picture.height() + 1 > room) {
        // Pages grow from 128 by doubling up to 1024, and further only for a glyph that needs it
        // with its free pixel above and below. The old page's storage stays with the textures cut
        // from it.
        int height = _page ? std::min(2 * _page->copy->height(), LARGEST_PAGE_HEIGHT) : FIRST_PAGE_HEIGHT;
        while (height < picture.height() + 2) height *= 2;
        _page = std::make_unique<Page>(height);
    }
    Page& page = *_page;
    const Rectangle region{double(page.x), double(page.y), double(picture.width()), double(picture.height())};
    for (int y = 0; y < picture.height(); ++y) {
        // The copy must match what the GPU gets, as the page is restored from it.
        for (int x = 0; x < picture.width(); ++x) page.copy->at(page.x + x, page.y + y) = picture.at(x, y);
    }
    page.storage->upload(picture, page.x, page.y);
    page.x += picture.width() + 1;
    page.rowHeight = std::max(page.rowHeight, picture.height());
    return std::make_shared<Texture>(page.storage, region, Point{}, region.width, region.height);
}
