/*
 * Draws a picture through a moving map of noise and lets its alpha flicker. The flames are a child
 * of the heat sprite, which distorts them. burn hooks flicker to the frame event, and goOut
 * unhooks it, leaving alpha and map as they were last.
 */
#include "windows/BurningImage.h"

#include <cmath>

#include "devkit/MathUtil.h"
#include "media/TextureManager.h"
#include "platform/data/Numbers.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr double FRAME = 1.0 / RunLoop::FRAMES_PER_SECOND;
constexpr double LEAST_GLOW = 0.6, FLICKER = 0.2, FLICKER_JITTER = 0.025, FLICKER_DIM = 0.9, RISE = 70;

// Twice as high as it repeats itself, so that it can rise without end.
TexturePtr heatOver(const Image& flames) {
    const int width = toInt(flames.width() * 1.5), height = toInt(flames.height() * 1.5);
    const auto draw = [width, height] {
        const Bitmap noise = Bitmap::noise(width, height, 400, 50, 2, 5);
        Bitmap both(width, 2 * height);
        both.put(noise, 0, 0);
        both.put(noise, 0, height);
        return both;
    };
    return Texture::fromBitmap(draw(), draw);
}

}  // namespace

BurningImage::BurningImage(std::string_view textureName)
    : _flames(TextureManager::instance().createImage(textureName)), _heat(heatOver(*_flames)) {
    setTouchable(false);
    _heat.addChild(*_flames);
    _heat.setPivot(_flames->width() / 2, _flames->height() / 2);
    addChild(_heat);
}

void BurningImage::burn() {
    // The glow starts from the present alpha, so that nothing jumps when the fire begins.
    _glow = alpha();
    _rise = _flames->height();
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &BurningImage::flicker);
}

void BurningImage::goOut() {
    RunLoop::instance().removeEventListener(RunLoop::ENTER_FRAME, *this, &BurningImage::flicker);
}

void BurningImage::flicker() {
    _seconds += FRAME;
    _glow += _way * FRAME;
    // At one unit a second the glow takes 0.4 seconds from 0.6 to 1. It may step a little beyond
    // 1, hence the min below.
    if (_glow >= 1) _way = -1;
    if (_glow <= LEAST_GLOW) _way = 1;
    // Bright for about the first half of every 0.2 seconds; the jitter puts the edge between 0.075
    // and 0.125.
    const bool isBright = std::fmod(_seconds, FLICKER) < FLICKER / 2 + MathUtil::range(-FLICKER_JITTER, FLICKER_JITTER);
    setAlpha(std::min(_glow, 1.0) * (isBright ? 1 : FLICKER_DIM));
    // For a picture 140 high, a round at 70 a second takes about two seconds.
    _rise = _rise < 0 ? _flames->height() : _rise - RISE * FRAME;
    _heat.setMapPoint({0, _rise - _flames->height()});
}
