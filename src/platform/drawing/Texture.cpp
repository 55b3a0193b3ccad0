#include "platform/drawing/Texture.h"

#include <cmath>

#include "platform/data/Numbers.h"

TexturePtr Texture::fromBitmap(const Bitmap& picture, TextureStorage::Restore restore) {
    return fromStorage(std::make_shared<TextureStorage>(picture, std::move(restore)));
}

TexturePtr Texture::fromPixels(const Pixels& pixels, TextureStorage::Restore restore) {
    return fromStorage(std::make_shared<TextureStorage>(pixels, std::move(restore)));
}

TexturePtr Texture::fromStorage(std::shared_ptr<const TextureStorage> storage) {
    const double width = storage->width(), height = storage->height();
    return std::make_shared<Texture>(std::move(storage), Rectangle{0, 0, width, height}, Point{}, width, height);
}

TexturePtr Texture::color(int width, int height, std::uint32_t argb) {
    const auto fill = [=] { return Bitmap(width, height, Bitmap::pixel(argb)); };
    return fromBitmap(fill(), fill);
}

TexturePtr Texture::empty(double width, double height) {
    return std::make_shared<Texture>(nullptr, Rectangle{}, Point{}, width, height);
}

TexturePtr Texture::region(const TexturePtr& source, Rectangle part) {
    const Rectangle whole{0, 0, source->width(), source->height()};
    part = part.intersection(whole);
    const Rectangle visible = source->visiblePart(), shown = part.intersection(visible);
    const Rectangle region{source->_region.x + shown.x - visible.x, source->_region.y + shown.y - visible.y, shown.width,
                           shown.height};
    return std::make_shared<Texture>(source->_storage, region, Point{shown.x - part.x, shown.y - part.y}, part.width,
                                     part.height);
}

Bitmap Texture::cutFrom(const Bitmap& storage) const {
    Bitmap whole(toInt(std::ceil(_width)), toInt(std::ceil(_height)));
    whole.put(storage.part(toInt(_region.x), toInt(_region.y), toInt(_region.width), toInt(_region.height)),
              toInt(_offset.x), toInt(_offset.y));
    return whole;
}
