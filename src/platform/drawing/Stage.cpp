/*
 * Draws the game's tree and the system's layer above it, and presents the result only when it
 * differs from what was seen. Both trees are rendered into one painter, which then tells whether
 * anything has changed. A stale mark overrides that answer; it is set whenever the last picture no
 * longer counts, as after a new size or color.
 */
#include "platform/drawing/Stage.h"

#include "platform/data/Numbers.h"
#include "platform/drawing/Graphics.h"
#include "platform/drawing/VectorFont.h"
#include "platform/window/Device.h"
#include "platform/window/TouchInput.h"

Stage& Stage::instance() {
    static Stage stage;
    return stage;
}

Stage::Stage() {
    _state.style = &_style;
    _state.version = DrawState::nextVersion();
    TouchInput::instance().setRoot(_root);
    _system.addChild(_native);
    _system.addChild(_dialogs);
    TouchInput::instance().setNativeLayer(_system);
    TouchInput::instance().setDialogLayer(_dialogs);
}

double Stage::height() const {
    return _pixelHeight / pixelScale();
}

void Stage::resize(int pixelWidth, int pixelHeight) {
    // At least one pixel, since height divides by a scale made from the width.
    _pixelWidth = std::max(pixelWidth, 1);
    _pixelHeight = std::max(pixelHeight, 1);
    drawAnew();
    _state.matrix = {pixelScale(), 0, 0, pixelScale(), 0, 0};
    _state.version = DrawState::nextVersion();
    VectorFont::setPixelScale(layoutScale());
    // At 1280 by 1440 pixels the stage scale is 2 and the layout scale 1.5, so the slop becomes
    // 0.75 of its constant.
    TouchInput::instance().slop = TouchInput::SLOP * layoutScale() / pixelScale();
    Device::windowHeight = Device::fullScreenHeight = Device::resolutionY = toInt(height());
}

void Stage::setColor(std::uint32_t rgb) {
    _color = rgb;
    drawAnew();
}

bool Stage::paint() {
    _root.render(_painter, _state);
    _system.render(_painter, _state);
    if (_painter.isUnchanged() && !_isStale) {
        _painter.forget();
        return false;
    }
    _isStale = false;
    // Cleared only once it is certain that everything is drawn again.
    Graphics::instance().clear(_color, _pixelWidth, _pixelHeight);
    _painter.finish(_pixelWidth, _pixelHeight);
    return true;
}

void Stage::draw() {
    if (!Graphics::isReady() || !present || _isHidden) return;
    // Preparation waits until a first picture was presented, so as not to delay it. Afterwards it
    // goes on in frames without changes too.
    if (_wasSeen) {
        Graphics::instance().prepareNextProgram();
        TextureStorage::createNext();
    }
    if (!paint()) return;
    present();
    _wasSeen = true;
}

Bitmap Stage::pictureOfSystem() {
    if (!Graphics::isReady()) return {};
    _system.render(_painter, _state);
    Graphics::instance().clear(0xFFFFFF, _pixelWidth, _pixelHeight);
    _painter.finish(_pixelWidth, _pixelHeight);
    // The game's picture has been drawn over, so the next frame can't be skipped.
    drawAnew();
    return Graphics::instance().read(_pixelWidth, _pixelHeight);
}

Bitmap Stage::picture() {
    if (!Graphics::isReady()) return {};
    // Without this, paint could find nothing changed and draw nothing to read.
    drawAnew();
    paint();
    drawAnew();  // this one is not presented
    return Graphics::instance().read(_pixelWidth, _pixelHeight);
}
