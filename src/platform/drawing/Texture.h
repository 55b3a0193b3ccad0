#pragma once

#include <functional>
#include <memory>

#include "platform/drawing/Geometry.h"
#include "platform/drawing/TextureStorage.h"
#include "platform/drawing/Vertex.h"

class Owner;
class Texture;
using TexturePtr = std::shared_ptr<const Texture>;

// A picture to draw, or a region of one. Whoever shows it shares it; the memory goes with the last user. A trimmed
// region counts with its untrimmed size, and only the trimmed part is drawn, in its place.
class Texture {
public:
    // The region lies in pixels of the storage, the trimmed part at an offset inside the whole size.
    Texture(std::shared_ptr<const TextureStorage> storage, Rectangle region, Point offset, double width, double height)
        : _storage(std::move(storage)), _region(region), _offset(offset), _width(width), _height(height) {
        if (!_storage || _storage->width() <= 0 || _storage->height() <= 0) return;
        const double wide = _storage->width(), high = _storage->height();
        _share = {static_cast<float>(region.x / wide), static_cast<float>(region.y / high),
                  static_cast<float>(region.right() / wide), static_cast<float>(region.bottom() / high)};
    }

    static TexturePtr fromBitmap(const Bitmap& picture, TextureStorage::Restore restore = {});
    static TexturePtr fromPixels(const Pixels& pixels, TextureStorage::Restore restore);
    static TexturePtr fromStorage(std::shared_ptr<const TextureStorage> storage);
    // For large pictures while the game runs: read beside it, and given to the GPU in strips, one in each frame. Null
    // when there is nothing to read.
    static void load(Owner& owner, TextureStorage::Restore read, std::function<void(TexturePtr)> loaded);
    static TexturePtr color(int width, int height, std::uint32_t argb);
    static TexturePtr empty(double width, double height);  // shows nothing and has a size

    // A part of another texture, in its own units and without copying; what sticks out is cut off.
    static TexturePtr region(const TexturePtr& source, Rectangle part);

    Bitmap cutFrom(const Bitmap& storage) const;  // this region, untrimmed, from a copy of the whole picture

    double width() const { return _width; }
    double height() const { return _height; }
    const std::shared_ptr<const TextureStorage>& storage() const { return _storage; }  // null for an empty one
    const Rectangle& regionInStorage() const { return _region; }
    const PartOfPicture& shareOfStorage() const { return _share; }  // the same region
    Rectangle visiblePart() const { return {_offset.x, _offset.y, _region.width, _region.height}; }

private:
    std::shared_ptr<const TextureStorage> _storage;
    Rectangle _region;
    PartOfPicture _share;
    Point _offset;
    double _width;
    double _height;
};
