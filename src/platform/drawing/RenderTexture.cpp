/*
 * Draws objects into a texture that can itself be drawn. What is drawn gathers in a painter of its
 * own, and finish sends it to the GPU between begin and end, which switch the canvas to the
 * framebuffer and back. The framebuffer is made on first use and again when the storage has
 * another name. A set of all living instances lets restoreAll reach them.
 */
#include "platform/drawing/RenderTexture.h"

#include <GLES3/gl3.h>

#include <set>
#include <utility>

#include "platform/drawing/DisplayObject.h"
#include "platform/drawing/Graphics.h"

namespace {

std::set<RenderTexture*>& living() {
    static std::set<RenderTexture*> all;
    return all;
}

}  // namespace

RenderTexture::RenderTexture(int width, int height)
    : _storage(std::make_shared<TextureStorage>(width, height)), _texture(Texture::fromStorage(_storage)) {
    living().insert(this);
}

RenderTexture::~RenderTexture() {
    living().erase(this);
    // Only a framebuffer made for the present name is deleted; after restoreAll the old one no
    // longer counts as ours.
    if (_framebufferOf && _framebufferOf == _storage->name()) glDeleteFramebuffers(1, &_framebuffer);
}

void RenderTexture::restoreAll() {
    // Goes through a copy, since a restore function that makes another render texture changes the
    // set. The name is reset first, so that drawing in there gets a new framebuffer.
    for (RenderTexture* texture : std::set(living())) {
        texture->_framebufferOf = 0;
        if (texture->restore) texture->restore();
    }
}

bool RenderTexture::begin() {
    const unsigned name = _storage->name();
    if (!name) return false;
    const bool isNew = std::exchange(_framebufferOf, name) != name;
    if (isNew) glGenFramebuffers(1, &_framebuffer);
    Graphics::instance().setCanvas(_framebuffer);
    // This acts on the framebuffer that is bound, so the canvas has to be set before.
    if (isNew) glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, name, 0);
    return true;
}

void RenderTexture::end() {
    Graphics::instance().setCanvas(0);
    _storage->noteChange();
}

void RenderTexture::draw(DisplayObject& object, Point place, double alpha, double scale) {
    if (!Graphics::isReady()) return;
    // Static because painter and meshes keep its address, which in drawTogether is still used
    // after this call.
    static const DrawStyle PLAIN;
    object.drawAlone(_painter, {{scale, 0, 0, scale, place.x, place.y}, alpha, &PLAIN, DrawState::nextVersion()});
    if (!_isWaiting) finish();
}

void RenderTexture::drawTogether(const std::function<void()>& drawings) {
    // While this is set, draw only collects, so that all the drawings go out in one finish and can
    // share runs.
    _isWaiting = true;
    drawings();
    _isWaiting = false;
    if (Graphics::isReady()) finish();
}

void RenderTexture::finish() {
    if (!begin()) return;
    _painter.finish(_storage->width(), _storage->height());
    end();
}

void RenderTexture::clear() {
    if (!begin()) return;
    Graphics::instance().clearCanvas(_storage->width(), _storage->height());
    end();
}

void RenderTexture::distort(const Texture& picture, const Texture& map, Point corner, Point strength, double scale) {
    if (!begin()) return;
    // Sizes are those before scaling: 200 pixels at scale 2 count as 100. With a map 50 wide, that
    // makes 100 / 50 = 2 maps across; a corner at 25 becomes 0.5, and a strength of 10 becomes 10
    // / 100 = 0.1.
    const double width = _storage->width() / scale, height = _storage->height() / scale;
    const auto part = [](double value, double of) { return static_cast<float>(value / of); };
    Graphics::instance().clearCanvas(_storage->width(), _storage->height());
    Graphics::instance().distort(picture.storage()->name(), map.storage()->name(),
                                 {{part(width, map.width()), part(height, map.height()), part(corner.x, map.width()),
                                   part(corner.y, map.height())},
                                  {part(strength.x, width), part(strength.y, height)}});
    end();
}
