/*
 * Makes a picture pulse by moving a phase on in each frame, from startBright until stopBright,
 * which also takes the filter off.
 */
#include "ui/StarLevelStar.h"

#include <cmath>

#include "devkit/MathUtil.h"
#include "media/TextureManager.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr double STEP = 14 * MathUtil::PI / 180;  // in each frame
constexpr double BRIGHTEST = 50 / 255.0;
constexpr double GLOW_END = 2 * MathUtil::PI, REST_END = 6 * MathUtil::PI;

}  // namespace

StarLevelStar::StarLevelStar(std::string_view textureName)
    : _image(TextureManager::instance().createImage(textureName, true)), _glow(std::make_shared<ColorMatrixFilter>()) {
    addChild(*_image);
    setTouchable(false);
}

void StarLevelStar::startBright() {
    _phase = 0;
    setFilter(_glow);
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &StarLevelStar::onFrame);
}

void StarLevelStar::stopBright() {
    RunLoop::instance().removeEventListener(RunLoop::ENTER_FRAME, *this, &StarLevelStar::onFrame);
    _glow->reset();
    setFilter(nullptr);
}

// It brightens fast, fades at half that pace, and rests.
void StarLevelStar::onFrame() {
    // The phase takes about 13 frames to π, 26 at half the step to 2π, and some 52 more to 6π,
    // where it starts again.
    const bool isFading = _phase >= MathUtil::PI && _phase < GLOW_END;
    _phase += isFading ? STEP / 2 : STEP;
    if (_phase < GLOW_END) {
        _glow->reset();
        // The cosine term runs from 0 at phase 0 to 1 at π and back to 0 at 2π, so the glow has no
        // jump.
        _glow->adjustBrightness((1 - std::cos(_phase)) / 2 * BRIGHTEST);
    } else if (_phase >= REST_END) {
        _phase = 0;
    }
}
