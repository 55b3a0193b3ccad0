#include <gdk-pixbuf/gdk-pixbuf.h>

#include <algorithm>
#include <cstring>
#include <memory>

#include "platform/drawing/Bitmap.h"
#include "platform/drawing/PngFile.h"

namespace {

// Our own container: these eight letters, width and height in four bytes each, then the pixels as they are uploaded.
constexpr std::string_view CONTAINER = "ROMETEX1";
static_assert(Bitmap::CONTAINER_HEAD == CONTAINER.size() + 8);
constexpr std::uint32_t LARGEST_SIDE = 8192;
constexpr int SMALLER_COPIES = 2;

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
    constexpr int LARGEST = LARGEST_SIDE;
    if (std::max(width, height) > LARGEST) gdk_pixbuf_loader_set_size(loader, 0, 0);  // makes it fail
}

std::uint32_t numberAt(std::string_view data, std::size_t at) {
    std::uint32_t number = 0;
    std::memcpy(&number, data.data() + at, sizeof number);
    return number;
}

std::optional<Bitmap> readContainer(std::string_view data) {
    const auto size = Bitmap::containerSize(data);
    if (!size) return {};
    if (Bitmap::containerLevels(data) == 0) return {};
    Bitmap bitmap(size->first, size->second);
    std::memcpy(bitmap.pixels().data(), data.data() + Bitmap::CONTAINER_HEAD,
                sizeof(Bitmap::Pixel) * bitmap.pixels().size());
    return bitmap;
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

std::optional<std::pair<int, int>> Bitmap::containerSize(std::string_view head) {
    if (head.size() < CONTAINER_HEAD || !head.starts_with(CONTAINER)) return {};
    const std::uint32_t width = numberAt(head, CONTAINER.size()), height = numberAt(head, CONTAINER.size() + 4);
    if (width > LARGEST_SIDE || height > LARGEST_SIDE) return {};
    return std::pair(static_cast<int>(width), static_cast<int>(height));
}

int Bitmap::containerLevels(std::string_view container) {
    const auto size = containerSize(container);
    if (!size) return 0;
    std::size_t end = CONTAINER_HEAD;
    for (int level = 0; level <= SMALLER_COPIES; ++level) {
        const auto side = [level](int whole) {
            return static_cast<std::size_t>(std::max(whole >> level, whole > 0 ? 1 : 0));
        };
        end += sizeof(Pixel) * side(size->first) * side(size->second);
        if (end == container.size()) return level + 1;
    }
    return 0;
}

std::optional<Bitmap> Bitmap::decode(std::string_view data) {
    if (data.starts_with(CONTAINER)) return readContainer(data);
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

std::string Bitmap::toContainer(bool hasSmallerCopies) const {
    std::string data(CONTAINER);
    for (const int side : {_width, _height}) data.append(reinterpret_cast<const char*>(&side), 4);
    const auto add = [&](const Bitmap& picture) {
        data.append(reinterpret_cast<const char*>(picture._pixels.data()), picture._pixels.size() * sizeof(Pixel));
    };
    add(*this);
    if (!hasSmallerCopies) return data;
    Bitmap smaller = halved();
    for (int copy = 1; copy <= SMALLER_COPIES; ++copy, smaller = smaller.halved()) add(smaller);
    return data;
}

std::string Bitmap::toPng() const {
    return pngFile::write(*this);
}
