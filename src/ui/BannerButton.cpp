/*
 * Slides a banner in and out at the right edge while its caption runs in a clipped strip. Each
 * round of the caption starts the next one when it completes. The slide and the caption have a
 * tween each, so neither disturbs the other.
 */
#include "ui/BannerButton.h"

#include <cmath>

#include "media/TextureManager.h"

namespace {

constexpr double LEFT = 8, BOTTOM = 13, TEXT_HEIGHT = 18;
constexpr double SECONDS_PER_PIXEL = 0.02;
constexpr double SLIDE = 0.3, BEYOND = 50;

}  // namespace

BannerButton::BannerButton(TexturePtr texture, std::string_view text)
    : _caption(text, 0, 0, false, TEXT_HEIGHT, 0xFFFFFF) {
    _caption.setPivotY(TEXT_HEIGHT);
    _strip.setX(LEFT);
    _strip.addChild(_caption);
    addChild(_base);
    addChild(_strip);
    changeBaseImageTexture(texture ? texture : TextureManager::EMPTY());
    tapSoundId = "effect_submit_0";
    // Needs the picture's width, so the texture is set first. With the pivot on the right edge,
    // the left one waits 50 beyond the screen.
    setX(placeBeyond());
    initialize();
}

void BannerButton::changeBaseImageTexture(const TexturePtr& texture) {
    const double width = texture->width(), height = texture->height();
    _base.setTexture(texture);
    _base.readjustSize();
    setPivot(width, height / 2);
    _strip.setY(height - BOTTOM);
    // The caption hangs above the strip's origin by its pivot, hence the negative top.
    _strip.setClip(Rectangle{0, -TEXT_HEIGHT, width - 2 * LEFT, TEXT_HEIGHT + BOTTOM});
}

// The first time from where it can be read, then again and again from the right end.
void BannerButton::startTextTween(double delay) {
    if (_ticker) _ticker->stop();
    // A text 192 wide ends at -200: from 0 that takes 4 seconds, from a base width of 300 it takes
    // 10.
    const double start = _caption.x() == 0 ? 0 : _base.width(), end = -(_caption.textWidth() + LEFT);
    _ticker =
        tween::delay(delay, tween::to(_caption, {tween::x(end, start)}, std::abs(end - start) * SECONDS_PER_PIXEL));
    _ticker->onComplete(*this, [this] { startTextTween(); });
    _ticker->play();
    // A new round is paused at once if the banner was paused before.
    pauseTextTween(_isTickerPaused);
}

void BannerButton::stopTextTween() {
    if (_ticker) _ticker->stop();
    _caption.setX(0);
}

void BannerButton::pauseTextTween(bool isPaused) {
    _isTickerPaused = isPaused;
    if (_ticker) isPaused ? _ticker->pause() : _ticker->resume();
}

double BannerButton::placeBeyond() const {
    return Param::CONTENT_W + _base.width() + BEYOND;
}

// It always slides, also where the bars around it jump.
void BannerButton::slideTo(double x) {
    if (_slide) _slide->stop();
    _slide = tween::to(*this, {tween::x(x)}, SLIDE, easing::quartOut);
    _slide->play();
}

void BannerButton::_implDispose() {
    for (const TweenPtr& motion : {_slide, _ticker}) {
        if (motion) motion->stop();
    }
    LightSpriteBalloonButton::_implDispose();
}
