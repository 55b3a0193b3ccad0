#include <gdk-pixbuf/gdk-pixbuf.h>
#include <png.h>
#include <zlib.h>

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
constexpr std::string_view PNG = "\x89PNG\r\n\x1A\n";

struct Unref {
    void operator()(void* object) const { g_object_unref(object); }
};
template <class T>
using GObjectPtr = std::unique_ptr<T, Unref>;

// The library would also take other kinds of pictures, and what is left of one that was cut short.
bool isWhole(std::string_view data) {
    constexpr std::string_view JPEG_PIXELS = "\xFF\xDA", JPEG_END = "\xFF\xD9";
    if (data.starts_with(PNG)) return data.rfind("IEND") != data.npos;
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

Bitmap::Pixel multiplied(Bitmap::Pixel pixel) {
    const std::uint32_t alpha = pixel >> 24;
    if (alpha == 255) return pixel;
    return times(pixel & 255, alpha) | times(pixel >> 8 & 255, alpha) << 8 | times(pixel >> 16 & 255, alpha) << 16 |
           alpha << 24;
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

// Most pictures are of this kind, and many of them large: it is read straight into its place.
std::optional<Bitmap> readPng(std::string_view data) {
    png_image picture{.version = PNG_IMAGE_VERSION};
    if (!png_image_begin_read_from_memory(&picture, data.data(), data.size())) return {};
    if (std::max(picture.width, picture.height) > LARGEST_SIDE) {
        png_image_free(&picture);
        return {};
    }
    picture.format = PNG_FORMAT_RGBA;
    Bitmap bitmap(static_cast<int>(picture.width), static_cast<int>(picture.height));
    if (!png_image_finish_read(&picture, nullptr, bitmap.pixels().data(), 0, nullptr)) return {};
    std::ranges::transform(bitmap.pixels(), bitmap.pixels().begin(),
                           [](Bitmap::Pixel pixel) { return multiplied(pixel); });
    return bitmap;
}

std::string bigEndian(std::uint32_t number) {
    std::string bytes;
    for (const int shift : {24, 16, 8, 0}) bytes += static_cast<char>(number >> shift & 255);
    return bytes;
}

std::string pngChunk(std::string content) {
    const auto length = static_cast<std::uint32_t>(content.size() - 4);  // without its name
    const auto sum = crc32(0, reinterpret_cast<const Bytef*>(content.data()), static_cast<uInt>(content.size()));
    return bigEndian(length) + content + bigEndian(static_cast<std::uint32_t>(sum));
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
    if (data.starts_with(PNG)) return readPng(data);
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

// Without the usual filters: drawings with flat colors become smaller so, and are read in a third of the time.
std::string Bitmap::toPng() const {
    constexpr std::string_view RGBA("\x08\x06\0\0\0", 5), NO_FILTER("\0", 1);
    std::string rows;
    rows.reserve((_pixels.size() * sizeof(Pixel)) + static_cast<std::size_t>(_height));
    for (std::size_t i = 0; i < _pixels.size(); ++i) {
        if (i % static_cast<std::size_t>(_width) == 0) rows += NO_FILTER;
        const std::uint32_t alpha = _pixels[i] >> 24;
        for (const int shift : {0, 8, 16}) {
            const std::uint32_t color = _pixels[i] >> shift & 255;
            rows += static_cast<char>(alpha ? std::min(255U, (color * 255 + alpha / 2) / alpha) : 0);
        }
        rows += static_cast<char>(alpha);
    }
    uLongf size = compressBound(rows.size());
    std::string packed(size, 0);
    compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(rows.data()), rows.size());
    packed.resize(size);
    const auto side = [](int length) { return bigEndian(static_cast<std::uint32_t>(length)); };
    return std::string(PNG) + pngChunk("IHDR" + side(_width) + side(_height) + std::string(RGBA)) +
           pngChunk("IDAT" + packed) + pngChunk("IEND");
}
