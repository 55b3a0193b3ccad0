/*
 * Scales a star up and down, once or in an endless pulse, and turns it a little at each update of
 * those motions.
 */
#include "puzzle/view/pieces/BigstarIcon.h"

BigstarIcon::BigstarIcon(TexturePtr star) : _star(std::move(star)) {
    _star.setPivot(82, 82);
    _star.setScale(0);
    addChild(_star);
}

void BigstarIcon::show(double maxScale) {
    // The flash takes 1.9 seconds with its waits and ends at scale 0.
    tween::serial({tween::wait(0.4), turning(maxScale, 0.7), tween::wait(0.3), turning(0, 0.5)})->play();
}

void BigstarIcon::startLoop() {
    stopLoop();
    _loop = tween::repeat(0, tween::serial({turning(0.5, 0.6), turning(0.3, 0.6)}));
    _loop->play();
}

void BigstarIcon::stopLoop() {
    if (_loop) _loop->stop();
}

void BigstarIcon::dispose() {
    // The motions run on the inner picture, so they are stopped there.
    tween::stopAll(_star);
    Sprite::dispose();
}

TweenPtr BigstarIcon::turning(double scale, double seconds) {
    return tween::to(_star, {tween::scale(scale)}, seconds, easing::cubicOut)->onUpdate(_star, [this] {
        _star.setRotation(_star.rotation() + 0.01);
    });
}
