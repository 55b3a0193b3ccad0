#include <gdk-pixbuf/gdk-pixbuf.h>

#include <algorithm>
#include <cstring>
#include <memory>

#include "platform/drawing/Bitmap.h"
#include "platform/flow/RunLoop.h"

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
    if (data.starts_with("\x89PNG")) return data.rfind("IEND") != data.npos;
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

// (c · a / 255), rounded, without a division.
std::uint32_t times(std::uint32_t color, std::uint32_t alpha) {
    const std::uint32_t product = color * alpha + 128;
    return (product + (product >> 8)) >> 8;
}

Bitmap multiplied(const GdkPixbuf& picture) {
    Bitmap bitmap(gdk_pixbuf_get_width(&picture), gdk_pixbuf_get_height(&picture));
    const guint8* const pixels = gdk_pixbuf_read_pixels(&picture);
    const int stride = gdk_pixbuf_get_rowstride(&picture), channels = gdk_pixbuf_get_n_channels(&picture);
    Bitmap::Pixel* out = bitmap.pixels().data();
    for (int y = 0; y < bitmap.height(); ++y) {
        const guint8* in = pixels + static_cast<std::ptrdiff_t>(y) * stride;
        for (int x = 0; x < bitmap.width(); ++x, in += channels) {
            const std::uint32_t alpha = channels == 4 ? in[3] : 255;
            *out++ = times(in[0], alpha) | times(in[1], alpha) << 8 | times(in[2], alpha) << 16 | alpha << 24;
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
        const auto side = [level](int whole) { return static_cast<std::size_t>(std::max(whole >> level, whole > 0 ? 1 : 0)); };
        end += sizeof(Pixel) * side(size->first) * side(size->second);
        if (end == container.size()) return level + 1;
    }
    return 0;
}

std::optional<Bitmap> Bitmap::decode(std::string_view data) {
    if (data.starts_with(CONTAINER)) return readContainer(data);
    if (!isWhole(data)) return {};
    const GObjectPtr<GdkPixbufLoader> loader(gdk_pixbuf_loader_new());
    g_signal_connect(loader.get(), "size-prepared", G_CALLBACK(refuseIfTooLarge), nullptr);
    const auto* const bytes = reinterpret_cast<const guchar*>(data.data());
    const bool isWritten = gdk_pixbuf_loader_write(loader.get(), bytes, data.size(), nullptr);
    const bool isClosed = gdk_pixbuf_loader_close(loader.get(), nullptr);  // it has to be closed in any case
    const GdkPixbuf* const picture = gdk_pixbuf_loader_get_pixbuf(loader.get());
    if (!isWritten || !isClosed || !picture) return {};
    return multiplied(*picture);
}

void Bitmap::decodeLater(Owner& owner, std::string data, std::function<void(std::optional<Bitmap>)> decoded) {
    const auto picture = std::make_shared<std::optional<Bitmap>>();
    RunLoop::instance().later(
        owner, [picture, data = std::move(data)] { *picture = decode(data); },
        [picture, decoded = std::move(decoded)] { decoded(std::move(*picture)); });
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
    std::vector<guchar> straight;
    straight.reserve(_pixels.size() * 4);
    for (const Pixel pixel : _pixels) {
        const std::uint32_t alpha = pixel >> 24;
        for (const int shift : {0, 8, 16}) {
            const std::uint32_t color = pixel >> shift & 255;
            straight.push_back(static_cast<guchar>(alpha ? std::min(255U, (color * 255 + alpha / 2) / alpha) : 0));
        }
        straight.push_back(static_cast<guchar>(alpha));
    }
    const GObjectPtr<GdkPixbuf> picture(gdk_pixbuf_new_from_data(straight.data(), GDK_COLORSPACE_RGB, true, 8, _width,
                                                                 _height, _width * 4, nullptr, nullptr));
    gchar* buffer = nullptr;
    gsize size = 0;
    if (!gdk_pixbuf_save_to_buffer(picture.get(), &buffer, &size, "png", nullptr, nullptr)) return {};
    const std::unique_ptr<gchar, void (*)(gpointer)> owned(buffer, g_free);
    return {buffer, size};
}
