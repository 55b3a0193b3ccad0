/*
 * Renders a drawing in two passes, unless the cache has the picture. The template is filled with a
 * `fit` of 1 and its group is measured; then it is filled again with the scale that makes the
 * group fit, and painted. The key of the cache is made from the first text, so a hit needs neither
 * measuring nor painting. render() is called from several threads at once, so it works on its own
 * copy of the parameters and leaves the members alone.
 */
#include "Renderer.h"

#include <librsvg/rsvg.h>
#include <pango/pangocairo.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <fstream>
#include <memory>
#include <stdexcept>
#include <thread>

#include "Cache.h"
#include "platform/drawing/PackedTexture.h"

namespace {

// Raise it when the same sources come out in another way.
constexpr std::string_view VERSION = "4";

// All lettering has the game's font, so no drawing names one.
constexpr std::string_view FONT = "RocknRoll One";
// Hides by visibility and not by display, since only then can text show inside a hidden group.
constexpr std::string_view ONLY_LETTERING = "* { visibility: hidden } text, tspan { visibility: visible }";

// One deleter for all three C types; the overload is chosen by the pointer.
struct Free {
    void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
    void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    void operator()(cairo_t* context) const { cairo_destroy(context); }
};
template <class T>
using Handle = std::unique_ptr<T, Free>;

Handle<RsvgHandle> open(const std::string& svg, std::string_view moreStyle = "") {
    // The text is already filled in here, so what came from parameters is looked through as well.
    if (svg.find("font-family") != svg.npos) throw std::runtime_error("the drawing names a font of its own");
    GError* error = nullptr;
    Handle<RsvgHandle> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error));
    const std::string style = "text { font-family: '" + std::string(FONT) + "' } " + std::string(moreStyle);
    const auto* const css = reinterpret_cast<const guint8*>(style.data());
    // Whichever of the two calls fails has set `error`, so it can be read below.
    if (handle && rsvg_handle_set_stylesheet(handle.get(), css, style.size(), &error)) return handle;
    const std::string why = error->message;
    g_error_free(error);
    throw std::runtime_error("the drawing can't be read: " + why);
}

// Of the group "fit"; empty without one.
RsvgRectangle measure(const std::string& svg) {
    const Handle<RsvgHandle> handle = open(svg);
    RsvgRectangle ink{};
    // Asks for no error, since a drawing may do without the group: the size then stays 0 and
    // render() keeps the `fit` of 1.
    rsvg_handle_get_geometry_for_element(handle.get(), "#fit", &ink, nullptr, nullptr);
    return ink;
}

Bitmap paint(const std::string& svg, int width, int height, std::string_view moreStyle = "") {
    const Handle<RsvgHandle> handle = open(svg, moreStyle);
    const Handle<cairo_surface_t> surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height));
    const Handle<cairo_t> context(cairo_create(surface.get()));
    const RsvgRectangle view{0, 0, double(width), double(height)};
    GError* error = nullptr;
    if (!rsvg_handle_render_document(handle.get(), context.get(), &view, &error)) {
        const std::string why = error->message;
        g_error_free(error);
        throw std::runtime_error("the drawing can't be drawn: " + why);
    }
    // Cairo may hold back drawing until then, and the pixels are read directly below.
    cairo_surface_flush(surface.get());
    const unsigned char* const pixels = cairo_image_surface_get_data(surface.get());
    const int stride = cairo_image_surface_get_stride(surface.get());
    Bitmap result(width, height);
    for (int y = 0; y < height; ++y) {
        // Rows are found by the stride, which may be longer than the pixels of a row.
        const auto* const row = reinterpret_cast<const std::uint32_t*>(pixels + std::ptrdiff_t{y} * stride);
        for (int x = 0; x < width; ++x) {
            const std::uint32_t argb = row[x];
            // Swaps red and blue, and leaves alpha and green: 0xFF112233 becomes 0xFF332211. The
            // colors stay multiplied by alpha, as Cairo has them.
            result.at(x, y) = (argb & 0xFF00FF00) | (argb >> 16 & 255) | (argb & 255) << 16;
        }
    }
    return result;
}

bool touchesEdge(const Bitmap& picture) {
    // Only what is at least half opaque counts, so the faint rim of a smoothed edge is allowed.
    const auto isInk = [&](int x, int y) { return picture.at(x, y) >> 24 > 127; };
    for (int x = 0; x < picture.width(); ++x) {
        if (isInk(x, 0) || isInk(x, picture.height() - 1)) return true;
    }
    for (int y = 0; y < picture.height(); ++y) {
        if (isInk(0, y) || isInk(picture.width() - 1, y)) return true;
    }
    return false;
}

}  // namespace

Renderer::Renderer(const std::filesystem::path& drawings) : _template(drawings), _cache(cacheFolder("pictures")) {
    // Checked at the start, for Pango would quietly take another font in place of a missing one.
    if (!pango_font_map_get_family(pango_cairo_font_map_get_default(), FONT.data())) {
        throw std::runtime_error("the font " + std::string(FONT) + " isn't installed");
    }
}

Bitmap Renderer::render(const std::string& drawing, Parameters parameters, int width, int height) const {
    // The size always comes from the arguments; the defaults below give way to what the caller has
    // set.
    parameters["width"] = std::to_string(width);
    parameters["height"] = std::to_string(height);
    parameters.try_emplace("fit", "1");
    parameters.try_emplace("ink", "0");
    parameters.try_emplace("align", "0");  // of a caption in its picture, from −1 for the left to 1 for the right
    parameters.try_emplace("id", "");      // tells apart the gradients of a part that a drawing holds twice
    parameters.try_emplace("fitWidth", std::to_string(width - 6));
    parameters.try_emplace("fitHeight", std::to_string(height - 4));
    const std::string svg = _template.fill(drawing, parameters);
    // Part of the key, as these limits decide the scale but need not occur in the text of the
    // drawing.
    const std::string sizes = parameters["fitWidth"] + "/" + parameters["fitHeight"];
    const std::filesystem::path kept =
        _cache / checksum(std::string(VERSION) + std::to_string(width) + "x" + std::to_string(height) + sizes + svg);
    if (isKept(kept)) {
        // A kept file that unpacks to no width is ignored, and the picture is made anew.
        if (Bitmap picture = packedTexture::unpackBitmap(readFile(kept)); picture.width() > 0) return picture;
    }

    const RsvgRectangle ink = measure(svg);
    if (ink.width > 0 && ink.height > 0) {
        // Never above 1, so drawings only shrink. In a picture of 200 × 100 the limits are 194 and
        // 96; ink of 300 × 50 gets min(1, 0.647, 1.92) = 0.647 and ends up 194 wide.
        const double fit = std::min({1.0, evaluate(parameters["fitWidth"], parameters) / ink.width,
                                     evaluate(parameters["fitHeight"], parameters) / ink.height});
        parameters["fit"] = std::to_string(fit);
        parameters["ink"] = std::to_string(ink.width * fit);
    }
    const std::string fitted = _template.fill(drawing, parameters);
    const Bitmap picture = paint(fitted, width, height);
    // A background may well touch the edge, so only then is the lettering painted alone to see
    // whether it does, too. Most of this cost is spared where there is no text or the edge is
    // free.
    if (svg.find("<text") != std::string::npos && touchesEdge(picture) &&
        touchesEdge(paint(fitted, width, height, ONLY_LETTERING))) {
        // Thrown before anything is kept, so the next build meets the same error again.
        throw std::runtime_error("its lettering is cut off at the edge");
    }

    // Written beside it, then renamed: other builds may be at it too.
    const std::filesystem::path fresh =
        kept.string() + "." + std::to_string(std::hash<std::thread::id>()(std::this_thread::get_id()));
    // The stream is a temporary and closes with this statement, so the file is complete before it
    // is renamed.
    std::ofstream(fresh, std::ios::binary) << packedTexture::pack(picture);
    std::filesystem::rename(fresh, kept);
    return picture;
}
