/*
 * Owns the GPU texture of one picture and follows it through the loss of the GPU. Each storage
 * enters itself in a common list, which forgetAll() and restoreAll() walk through. A storage that
 * waits gets its texture from name() when it is needed, or from createNext() before that; both end
 * in create().
 */
#include "platform/drawing/TextureStorage.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <set>

#include "platform/drawing/Graphics.h"
#include "platform/flow/Worker.h"

namespace {

// Whatever still shows a picture at the very end keeps this list alive.
const std::shared_ptr<std::set<TextureStorage*>>& living() {
    static const auto all = std::make_shared<std::set<TextureStorage*>>();
    return all;
}

}  // namespace

TextureStorage::TextureStorage(const Bitmap& picture, Restore restore)
    : TextureStorage(Pixels::borrowed(picture), std::move(restore)) {}

TextureStorage::TextureStorage(const Pixels& pixels, Restore restore)
    : _width(pixels.width), _height(pixels.height), _restore(std::move(restore)), _living(living()) {
    _living->insert(this);
    create(pixels);
}

TextureStorage::TextureStorage(int width, int height) : TextureStorage(Bitmap(width, height)) {}

TextureStorage::TextureStorage(int width, int height, Restore picture)
    : _width(width), _height(height), _restore(std::move(picture)), _living(living()) {
    _living->insert(this);
    // Without a GPU there is nothing to wait for yet; restoreAll() marks it later.
    _isWaiting = _isAnyWaiting = Graphics::isReady();
}

TextureStorage::~TextureStorage() {
    ++_changes;
    _living->erase(this);
    // After forgetAll() the name is 0, so a number that a new texture may have taken is not
    // deleted.
    if (_name && Graphics::isReady()) glDeleteTextures(1, &_name);
}

unsigned TextureStorage::createNow() const {
    // Cleared first, so that a creation that fails is not tried again at each call of name().
    _isWaiting = false;
    // A picture without a restore function comes back blank.
    create(_restore ? _restore() : Pixels(Bitmap(_width, _height)));
    return _name;
}

void TextureStorage::createNext() {
    if (!_isAnyWaiting || Worker::instance().isBusy()) return;  // it may be reading them
    const auto next = std::ranges::find(*living(), true, &TextureStorage::_isWaiting);
    // Once none is left, the flag spares the following calls the search.
    _isAnyWaiting = next != living()->end();
    if (_isAnyWaiting) (*next)->createNow();
}

void TextureStorage::create(const Pixels& pixels) const {
    if (!Graphics::isReady() || _width <= 0 || _height <= 0) return;
    // Null data, as Texture::load() passes, or another size only reserves memory with a single
    // level.
    const bool fits = pixels.data && pixels.width == _width && pixels.height == _height;
    _levels = fits ? pixels.levels : 1;
    glGenTextures(1, &_name);
    glBindTexture(GL_TEXTURE_2D, _name);
    glTexStorage2D(GL_TEXTURE_2D, _levels, GL_RGBA8, _width, _height);
    const Bitmap::Pixel* data = pixels.data;
    for (int level = 0; fits && level < _levels; ++level) {
        // The levels lie one behind the other, each half as large but at least 1: 5×3, 2×1, 1×1.
        // The pointer moves on by 15 pixels, then by 2.
        const int width = std::max(1, _width >> level), height = std::max(1, _height >> level);
        glTexSubImage2D(GL_TEXTURE_2D, level, 0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, data);
        data += static_cast<std::ptrdiff_t>(width) * height;
    }
}

void TextureStorage::upload(const Bitmap& picture, int x, int y) {
    if (!_name || picture.pixels().empty()) return;
    ++_changes;
    glBindTexture(GL_TEXTURE_2D, _name);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, picture.width(), picture.height(), GL_RGBA, GL_UNSIGNED_BYTE,
                    picture.pixels().data());
}

void TextureStorage::uploadRows(const Pixels& picture, int first, int count) {
    if (!_name) return;
    glBindTexture(GL_TEXTURE_2D, _name);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, picture.width, count, GL_RGBA, GL_UNSIGNED_BYTE,
                    picture.data + static_cast<std::ptrdiff_t>(first) * picture.width);
}

std::size_t TextureStorage::bytes() {
    std::size_t sum = 0;
    for (const TextureStorage* storage : *living()) {
        // Four bytes per pixel of the full size, without smaller copies, and including pictures
        // that still wait.
        sum += std::size_t{4} * static_cast<std::size_t>(storage->_width) * static_cast<std::size_t>(storage->_height);
    }
    return sum;
}

void TextureStorage::forgetAll() {
    for (TextureStorage* storage : *living()) {
        // Nothing is deleted, since the names went with the GPU's context. Call this before
        // restoreAll(), as create() overwrites the name.
        storage->_name = 0;
        storage->_isWaiting = false;
    }
}

void TextureStorage::restoreAll() {
    for (TextureStorage* storage : *living()) storage->_isWaiting = _isAnyWaiting = true;
}
