/*
 * Hands out textures by picture name from one flat table, which loaded atlases and skin thumbnails
 * fill. loadTextureAtlas enters the regions of an atlas there and notes who holds it, and
 * disposeTextureAtlas takes them out with the last holder. The ground of the map has a table of
 * its own for each area, filled by loadMap or from ready atlases. Failed look-ups note the missing
 * picture and end at the shared EMPTY texture. What createTexture and the other static readers
 * make is not entered in these tables.
 */
#include "media/TextureManager.h"

#include <mutex>
#include <utility>

#include "data/DeviceInfo.h"
#include "data/Param.h"
#include "platform/data/Files.h"
#include "platform/data/MappedFile.h"
#include "platform/drawing/Graphics.h"
#include "platform/drawing/MissingContent.h"
#include "platform/drawing/PackedTexture.h"
#include "platform/drawing/SheetLoader.h"
#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"

namespace {

std::string pictureFile(std::string_view name) {
    return "pictures/" + std::string(name) + ".picture";
}

// A missing list becomes an empty text rather than a failure.
std::string readList(std::string_view atlas) {
    return Files::builtIn().read("pictures/" + std::string(atlas) + ".xml").value_or("");
}

// It touches nothing but the file, so it can be done beside the game.
Pixels readPixels(std::string_view name, double scale, const TextureManager::Operation& operation = {}) {
    // A missing file and one that cannot be unpacked both end as Pixels without data, which is
    // what the callers test.
    const auto file = MappedFile::open(Files::builtIn().folder() / pictureFile(name));
    if (!file) return {};
    // With nothing to change, the pixels are unpacked directly, without the detour through a
    // Bitmap.
    if (scale == 1 && !operation) return packedTexture::unpack(file->bytes());
    Bitmap picture = packedTexture::unpackBitmap(file->bytes());
    if (picture.pixels().empty()) return {};
    if (scale != 1) picture = picture.resized(scale, scale);
    return operation ? operation(std::move(picture)) : std::move(picture);
}

// Begins to read beside the game; whoever needs the picture before the worker has come to it reads it himself. It is kept
// until it is asked for, and read again for a GPU that has lost it.
TextureStorage::Restore readAhead(TextureStorage::Restore read) {
    struct Reading {
        std::once_flag isBegun;
        Pixels pixels;
    };
    const auto reading = std::make_shared<Reading>();
    // The worker and the one who needs the picture may arrive together: call_once lets one of them
    // read and makes the other wait until the pixels are there.
    const auto finish = [read](Reading& one) { std::call_once(one.isBegun, [&] { one.pixels = read(); }); };
    // The worker has only a weak pointer, so when the returned function is gone before its turn
    // comes, the file is not read at all.
    Worker::instance().add([finish, wanted = std::weak_ptr(reading)] {
        if (const auto one = wanted.lock()) finish(*one);
    });
    return [read, finish, reading] {
        finish(*reading);
        // Taking the pixels out frees this copy after its first use. call_once does not run twice,
        // so a later call finds nothing here and goes to the file itself.
        Pixels pixels = std::exchange(reading->pixels, {});
        return pixels.data ? pixels : read();
    };
}

// Always 1 on iOS, even where the map is halved; elsewhere it follows the map with 1 or 0.5.
double resolution() {
    return DeviceInfo::platform() == DeviceInfo::IOS ? 1 : TextureManager::mapScale();
}

}  // namespace

TextureManager& TextureManager::instance() {
    static TextureManager manager;
    return manager;
}

const TexturePtr& TextureManager::EMPTY() {
    // One static object, because callers recognise a failed look-up by comparing with it.
    static const TexturePtr texture = Texture::empty(64, 64);
    return texture;
}

Bitmap TextureManager::readPicture(std::string_view name) {
    const auto file = Files::builtIn().read(pictureFile(name));
    Bitmap picture = file ? packedTexture::unpackBitmap(*file) : Bitmap();
    if (picture.pixels().empty()) missingContent::note("picture", name);
    return picture;
}

std::shared_ptr<const TextureAtlas> TextureManager::readAtlas(std::string_view name) {
    return std::make_shared<TextureAtlas>(createTexture(name), readList(name));
}

// Holders are a set: a flow that loads the atlas twice counts once and lets go with one disposal.
// If A and B hold it, disposing for A changes nothing on the screen or in the table, and disposing
// for B removes it.
void TextureManager::loadTextureAtlas(std::string_view name, std::string_view holder) {
    auto found = _atlases.find(name);
    if (found == _atlases.end()) {
        found = _atlases.emplace(name, Loaded{readAtlas(name), {}}).first;
        add(_textures, *found->second.atlas);
    }
    found->second.holders.emplace(holder);
}

void TextureManager::disposeTextureAtlas(std::string_view name, std::string_view holder) {
    const auto found = _atlases.find(name);
    if (found == _atlases.end()) return;
    std::erase_if(found->second.holders, [holder](const std::string& other) { return other == holder; });
    if (!found->second.holders.empty()) return;
    // A reference into the entry, so the entry must be erased last, after its regions.
    const TextureAtlas& atlas = *found->second.atlas;
    for (const std::string& region : atlas.names()) {
        const auto texture = _textures.find(region);
        // The name alone is not enough: the entry may come from another atlas that was loaded
        // earlier, or from a registered skin thumbnail, and must then stay.
        if (texture != _textures.end() && texture->second == atlas.texture(region)) _textures.erase(texture);
    }
    _atlases.erase(found);
}

// Of two pictures with one name the first stays.
void TextureManager::add(Textures& table, const TextureAtlas& atlas) {
    for (const std::string& name : atlas.names()) table.try_emplace(name, atlas.texture(name));
}

TexturePtr TextureManager::getTexture(std::string_view name) const {
    const auto found = _textures.find(name);
    if (found != _textures.end()) return found->second;
    missingContent::note("picture", name);
    return EMPTY();
}

void TextureManager::disposeMap(int areaId) {
    _maps.erase(areaId);
}

TexturePtr TextureManager::getMapTexture(std::string_view name, int areaId) const {
    const auto map = _maps.find(areaId);
    if (map != _maps.end()) {
        if (const auto found = map->second.find(name); found != map->second.end()) return found->second;
    }
    missingContent::note("picture of the map", name);
    return EMPTY();
}

Owned<Image> TextureManager::makeImage(TexturePtr texture, bool pivotToCenter) {
    // Measured before the texture is moved into the image, after which the pointer here is empty.
    const double width = texture->width(), height = texture->height();
    Owned<Image> image = make<Image>(std::move(texture));
    image->setTouchable(false);
    if (pivotToCenter) image->setPivot(width / 2, height / 2);
    return image;
}

Owned<Image> TextureManager::createImage(std::string_view name, bool pivotToCenter) const {
    return makeImage(getTexture(name), pivotToCenter);
}

Owned<Image> TextureManager::createImageForMap(std::string_view name, bool pivotToCenter, int areaId) const {
    return makeImage(getMapTexture(name, areaId), pivotToCenter);
}

double TextureManager::mapScale() {
    return Param::MAP_SIZE_USE_RETINA ? 1 : 0.5;
}

// An area that is already there calls back at once, within this call; otherwise the callback comes
// after the tables are filled.
void TextureManager::loadMap(Owner& owner, int areaId, const Operation& operation, std::function<void()> loaded) {
    if (_maps.contains(areaId)) return loaded();
    const std::string name = "Map" + std::to_string(areaId);
    const auto read = [name, operation, scale = mapScale()] { return readPixels(name, scale, operation); };
    const auto sheet = std::make_shared<sheetLoader::Sheet>(Pixels(), read, readList(name), mapScale());
    const auto keep = [this, areaId, loaded = std::move(loaded)](const Atlases& atlases) {
        loadMapFromTextureAtlas(areaId, atlases);
        loaded();
    };
    // Both steps share the sheet: the first fills in its pixels, the second moves it on to the
    // loader and leaves it spent.
    RunLoop::instance().later(
        owner, [sheet] { sheet->pixels = sheet->read(); },
        [&owner, name, sheet, keep] {
            if (!sheet->pixels.data) missingContent::note("picture", name);
            sheetLoader::load(owner, std::move(*sheet), keep);
        });
}

// An area that is already filled keeps its pictures; dispose it first to replace them. Even an
// empty list makes an entry, so loadMap then takes the area for loaded.
void TextureManager::loadMapFromTextureAtlas(int areaId, const Atlases& atlases) {
    const auto [map, isNew] = _maps.try_emplace(areaId);
    if (!isNew) return;
    for (const auto& atlas : atlases) add(map->second, *atlas);
}

// If the size can be learned from the head of the file, the texture is made at once and its pixels
// are fetched when asked for. Otherwise the whole picture is read here.
TexturePtr TextureManager::createTexture(std::string_view picture, bool resizeByResolution) {
    const std::string name(picture);
    const double scale = resizeByResolution ? resolution() : 1;
    const auto head = Files::builtIn().read(pictureFile(name), packedTexture::HEAD);
    // The head tells the unscaled size. At 0.5 the pixels would come out smaller than the storage
    // made for them, so the size is not used then.
    const auto size = head && scale == 1 ? packedTexture::size(*head) : std::nullopt;
    const auto read = [name, scale] { return readPixels(name, scale); };
    const TextureStorage::Restore get = size && Graphics::isReady() ? readAhead(read) : read;
    const auto getAndNote = [name, get] {
        Pixels pixels = get();
        if (!pixels.data) missingContent::note("picture", name);
        return pixels;
    };
    // The first call gives the pixels for now; the function itself is passed along to fetch them
    // again.
    if (!size) return Texture::fromPixels(getAndNote(), getAndNote);
    return Texture::fromStorage(std::make_shared<TextureStorage>(size->first, size->second, getAndNote));
}

TexturePtr TextureManager::createTextureFromBitmap(const Bitmap& picture, bool resizeByResolution) {
    const double scale = resizeByResolution ? resolution() : 1;
    return Texture::fromBitmap(scale == 1 ? picture : picture.resized(scale, scale));
}

// Replaces a picture of the same name, unlike add, which keeps the first.
void TextureManager::registerOpenAreaSkinTexture(std::string_view name, TexturePtr texture) {
    _textures.insert_or_assign(std::string(name), std::move(texture));
}

void TextureManager::disposeOpenAreaSkinTexture(std::string_view name) {
    if (const auto found = _textures.find(name); found != _textures.end()) _textures.erase(found);
}
