/*
 * Makes textures as light views on a shared TextureStorage, so that many regions can use one
 * picture on the GPU. Most ways in end at fromStorage(), which shows a storage as a whole, while
 * region() narrows an existing texture without touching pixels. load() reads the picture first,
 * makes room for it, and lets uploadStrip() fill that room piece by piece before anyone gets the
 * texture.
 */
#include "platform/drawing/Texture.h"

#include <algorithm>
#include <cmath>

#include "platform/data/Numbers.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr int STRIP = 1 << 21;  // pixels

struct Upload {
    Pixels picture;
    std::shared_ptr<TextureStorage> storage;
    std::function<void(TexturePtr)> loaded;
    int rows = 0;  // that are there
};

void uploadStrip(Owner& owner, const std::shared_ptr<Upload>& upload) {
    // A picture 2048 wide goes up in strips of 1024 rows. At least one row is taken, so that even
    // an extremely wide picture gets done.
    const int rows = std::min(upload->picture.height - upload->rows, std::max(1, STRIP / upload->picture.width));
    upload->storage->uploadRows(upload->picture, upload->rows, rows);
    upload->rows += rows;
    if (upload->rows == upload->picture.height) return upload->loaded(Texture::fromStorage(upload->storage));
    RunLoop::instance().later(owner, [&owner, upload] { uploadStrip(owner, upload); });
}

}  // namespace

TexturePtr Texture::fromBitmap(const Bitmap& picture, TextureStorage::Restore restore) {
    return fromStorage(std::make_shared<TextureStorage>(picture, std::move(restore)));
}

TexturePtr Texture::fromPixels(const Pixels& pixels, TextureStorage::Restore restore) {
    return fromStorage(std::make_shared<TextureStorage>(pixels, std::move(restore)));
}

TexturePtr Texture::fromStorage(std::shared_ptr<const TextureStorage> storage) {
    // Read before the pointer is moved away in the call below.
    const double width = storage->width(), height = storage->height();
    return std::make_shared<Texture>(std::move(storage), Rectangle{0, 0, width, height}, Point{}, width, height);
}

void Texture::load(Owner& owner, TextureStorage::Restore read, std::function<void(TexturePtr)> loaded) {
    const auto upload = std::make_shared<Upload>();
    upload->loaded = std::move(loaded);
    RunLoop::instance().later(
        owner, [upload, read] { upload->picture = read(); },
        [&owner, upload, read] {
            if (!upload->picture.data) return upload->loaded(nullptr);
            // Without data the storage only reserves memory. One level is enough, since
            // uploadRows() fills no smaller copies.
            Pixels room = upload->picture;
            room.data = nullptr;
            room.levels = 1;
            upload->storage = std::make_shared<TextureStorage>(room, read);
            uploadStrip(owner, upload);
        });
}

TexturePtr Texture::color(int width, int height, std::uint32_t argb) {
    // The same function draws the picture now and again after the GPU has lost it.
    const auto fill = [=] { return Bitmap(width, height, Bitmap::pixel(argb)); };
    return fromBitmap(fill(), fill);
}

TexturePtr Texture::empty(double width, double height) {
    return std::make_shared<Texture>(nullptr, Rectangle{}, Point{}, width, height);
}

TexturePtr Texture::region(const TexturePtr& source, Rectangle part) {
    const Rectangle whole{0, 0, source->width(), source->height()};
    part = part.intersection(whole);
    // Only what is both wanted and untrimmed has pixels. If 50×50 are visible at (10, 10), the
    // part (0, 0, 40, 40) shows 30×30 from the start of the source's region, at offset (10, 10),
    // and still counts as 40×40.
    const Rectangle visible = source->visiblePart(), shown = part.intersection(visible);
    const Rectangle region{source->_region.x + shown.x - visible.x, source->_region.y + shown.y - visible.y,
                           shown.width, shown.height};
    return std::make_shared<Texture>(source->_storage, region, Point{shown.x - part.x, shown.y - part.y}, part.width,
                                     part.height);
}

Bitmap Texture::cutFrom(const Bitmap& storage) const {
    // Rounded up, so that a fraction of a pixel still has room.
    Bitmap whole(toInt(std::ceil(_width)), toInt(std::ceil(_height)));
    whole.put(storage.part(toInt(_region.x), toInt(_region.y), toInt(_region.width), toInt(_region.height)),
              toInt(_offset.x), toInt(_offset.y));
    return whole;
}
