#include "platform/drawing/TextureStorage.h"

#include <GLES3/gl3.h>

#include <set>

#include "platform/drawing/Graphics.h"

namespace {

// Whatever still shows a picture at the very end keeps this list alive.
const std::shared_ptr<std::set<TextureStorage*>>& living() {
    static const auto all = std::make_shared<std::set<TextureStorage*>>();
    return all;
}

}  // namespace

TextureStorage::TextureStorage(const Bitmap& picture, Restore restore)
    : _width(picture.width()), _height(picture.height()), _restore(std::move(restore)), _living(living()) {
    _living->insert(this);
    create();
    upload(picture);
}

TextureStorage::TextureStorage(const Pixels& pixels, Restore restore)
    : _width(pixels.width), _height(pixels.height), _restore(std::move(restore)), _living(living()) {
    _living->insert(this);
    create();
    upload(pixels);
}

TextureStorage::TextureStorage(int width, int height, Restore picture)
    : _width(width), _height(height), _restore(std::move(picture)), _living(living()) {
    _living->insert(this);
    create();
    if (_name) upload(_restore ? _restore() : Pixels(Bitmap(width, height)));
}

TextureStorage::~TextureStorage() {
    ++_changes;
    _living->erase(this);
    if (_name && Graphics::isReady()) glDeleteTextures(1, &_name);
}

void TextureStorage::create() {
    if (!Graphics::isReady() || _width <= 0 || _height <= 0) return;
    glGenTextures(1, &_name);
    glBindTexture(GL_TEXTURE_2D, _name);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, _width, _height);
}

void TextureStorage::upload(const Bitmap& picture, int x, int y) {
    if (!picture.pixels().empty()) upload(picture.pixels().data(), x, y, picture.width(), picture.height());
}

void TextureStorage::upload(const Pixels& pixels) {
    const bool fits = pixels.width == _width && pixels.height == _height;
    if (pixels.data && fits) upload(pixels.data, 0, 0, _width, _height);
}

void TextureStorage::upload(const Bitmap::Pixel* pixels, int x, int y, int width, int height) {
    if (!_name) return;
    ++_changes;
    glBindTexture(GL_TEXTURE_2D, _name);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

std::size_t TextureStorage::bytes() {
    std::size_t sum = 0;
    for (const TextureStorage* storage : *living()) {
        sum += std::size_t{4} * static_cast<std::size_t>(storage->_width) * static_cast<std::size_t>(storage->_height);
    }
    return sum;
}

void TextureStorage::forgetAll() {
    for (TextureStorage* storage : *living()) storage->_name = 0;
}

void TextureStorage::restoreAll() {
    for (TextureStorage* storage : *living()) {
        storage->create();
        storage->upload(storage->_restore ? storage->_restore() : Pixels(Bitmap(storage->_width, storage->_height)));
    }
}
