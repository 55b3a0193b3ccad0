#include <gdk-pixbuf/gdk-pixbuf.h>

#include <algorithm>
#include <memory>

#include "platform/drawing/Bitmap.h"
#include "platform/drawing/PngFile.h"

namespace {

struct Unref {
    void operator()(void* object) const { g_object_unref(object); }
};
template <class T>
using GObjectPtr = std::unique_ptr<T, Unref>;

// The library would also take other kinds of pictures, and what is left of one that was cut short.
bool isWhole(std::string_view data) {
    constexpr std::string_view JPEG_PIXELS = "\xFF\xDA", JPEG_END = "\xFF\xD9";
    if (data.starts_with("GIF8")) return true;
    const std::size_t pixels = data.rfind(JPEG_PIXELS);
    return data.starts_with("\xFF\xD8\xFF") && pixels != data.npos && data.find(JPEG_END, pixels) != data.npos;
}

void refuseIfTooLarge(GdkPixbufLoader* loader, int width, int height) {
    if (std::max(width, height) > Bitmap::LARGEST_SIDE) gdk_pixbuf_loader_set_size(loader, 0, 0);  // makes it fail
}

// Of these kinds, one has no transparent pixels, and the other none that are partly so.
Bitmap bitmapOf(const GdkPixbuf& picture) {
    Bitmap bitmap(gdk_pixbuf_get_width(&picture), gdk_pixbuf_get_height(&picture));
    const guint8* const pixels = gdk_pixbuf_read_pixels(&picture);
    const int stride = gdk_pixbuf_get_rowstride(&picture), channels = gdk_pixbuf_get_n_channels(&picture);
    Bitmap::Pixel* out = bitmap.pixels().data();
    for (int y = 0; y < bitmap.height(); ++y) {
        const guint8* in = pixels + static_cast<std::ptrdiff_t>(y) * stride;
        for (int x = 0; x < bitmap.width(); ++x, in += channels) {
            const bool isSeen = channels < 4 || in[3] > 0;
            *out++ = isSeen ? Bitmap::Pixel{in[0]} | in[1] << 8 | in[2] << 16 | 0xFF000000 : 0;
        }
    }
    return bitmap;
}

}  // namespace

std::optional<Bitmap> Bitmap::decode(std::string_view data) {
    if (pngFile::isPng(data)) return pngFile::read(data);
    if (!isWhole(data)) return {};
    const GObjectPtr<GdkPixbufLoader> loader(gdk_pixbuf_loader_new());
    g_signal_connect(loader.get(), "size-prepared", G_CALLBACK(refuseIfTooLarge), nullptr);
    const auto* const bytes = reinterpret_cast<const guchar*>(data.data());
    const bool isWritten = gdk_pixbuf_loader_write(loader.get(), bytes, data.size(), nullptr);
    const bool isClosed = gdk_pixbuf_loader_close(loader.get(), nullptr);  // it has to be closed in any case
    const GdkPixbuf* const picture = gdk_pixbuf_loader_get_pixbuf(loader.get());
    if (!isWritten || !isClosed || !picture) return {};
    return bitmapOf(*picture);
}

std::string Bitmap::toPng() const {
    return pngFile::write(*this);
}
