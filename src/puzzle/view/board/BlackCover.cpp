/*
 * Draws a radial shade once and fades it by alpha, while a color filter dims a separate frame in
 * step. `show` leaves adding the cover to its caller, but removes it at the end.
 */
#include "puzzle/view/board/BlackCover.h"

#include "platform/data/Numbers.h"

BlackCover::BlackCover(const Rectangle& area, double radius, Point center, double ratio, double alpha)
    : _image(Texture::fromBitmap(Bitmap::radialGradient(toInt(area.width * ratio) + 1, toInt(area.height * ratio) + 1,
                                                        center.x * ratio, center.y * ratio, radius * ratio, alpha))),
      _rimAlpha(alpha) {
    moveTo(area.x, area.y);
    setTouchable(false);
    _image.setBlendMode("multiply");
    // Undoes the reduced drawing size: at ratio 0.25 the image is scaled by 4.
    _image.setScale(1 / ratio);
    addChild(_image);
}

void BlackCover::show(DisplayObject& frame) {
    if (_fade) _fade->stop();
    frame.setFilter(_frameFilter);
    setDarkness(1);
    _fade = tween::serial(
        {tween::wait(1), tween::to(*this, {toValue<&BlackCover::darkness, &BlackCover::setDarkness>(0)}, 0.2)});
    // Holds the frame by reference, so it must outlive the fade.
    _fade->onComplete(*this, [this, &frame] {
        frame.setFilter(nullptr);
        removeFromParent();
    });
    _fade->play();
}

void BlackCover::setDarkness(double darkness) {
    setAlpha(darkness);
    // With a rim alpha of 0.6, full darkness leaves 0.4 of the light and half darkness 0.7.
    const double light = 1 - _rimAlpha * darkness;
    _frameFilter->setMatrix({light, 0, 0, 0, 0, 0, light, 0, 0, 0, 0, 0, light, 0, 0, 0, 0, 0, 1, 0});
}
