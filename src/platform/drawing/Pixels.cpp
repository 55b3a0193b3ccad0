#include "platform/drawing/Pixels.h"

#include <tuple>
#include <utility>

#include "platform/data/MappedFile.h"

Pixels::Pixels(Bitmap picture) {
    const auto kept = std::make_shared<const Bitmap>(std::move(picture));
    width = kept->width();
    height = kept->height();
    data = kept->pixels().empty() ? nullptr : kept->pixels().data();
    keeper = kept;
}

Pixels::Pixels(std::shared_ptr<const MappedFile> container) {
    const auto size = container ? Bitmap::containerSize(container->bytes()) : std::nullopt;
    if (!size) return;
    const std::size_t bytes = sizeof(Bitmap::Pixel) * static_cast<std::size_t>(size->first) * static_cast<std::size_t>(size->second);
    if (container->bytes().size() != Bitmap::CONTAINER_HEAD + bytes || bytes == 0) return;
    std::tie(width, height) = *size;
    data = reinterpret_cast<const Bitmap::Pixel*>(container->bytes().data() + Bitmap::CONTAINER_HEAD);
    keeper = std::move(container);
}
