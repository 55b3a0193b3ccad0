#include "platform/drawing/Pixels.h"

#include <tuple>
#include <utility>

#include "platform/data/MappedFile.h"

Pixels Pixels::borrowed(const Bitmap& picture) {
    Pixels pixels;
    pixels.width = picture.width();
    pixels.height = picture.height();
    pixels.data = picture.pixels().empty() ? nullptr : picture.pixels().data();
    return pixels;
}

Pixels::Pixels(Bitmap picture) {
    const auto kept = std::make_shared<const Bitmap>(std::move(picture));
    *this = borrowed(*kept);
    keeper = kept;
}

Pixels::Pixels(std::shared_ptr<const MappedFile> container) {
    const auto size = container ? Bitmap::containerSize(container->bytes()) : std::nullopt;
    if (!size) return;
    levels = Bitmap::containerLevels(container->bytes());
    if (levels == 0 || size->first == 0 || size->second == 0) return;
    std::tie(width, height) = *size;
    data = reinterpret_cast<const Bitmap::Pixel*>(container->bytes().data() + Bitmap::CONTAINER_HEAD);
    keeper = std::move(container);
}
