#include "puzzle/view/board/BlackCover.h"

#include "platform/data/Numbers.h"

BlackCover::BlackCover(const Rectangle& area, double radius, Point centre, double ratio, double alpha)
    : _image(Texture::fromBitmap(Bitmap::radialGradient(toInt(area.width * ratio) + 1, toInt(area.height * ratio) + 1,
                                                        centre.x * ratio, centre.y * ratio, radius * ratio, alpha))) {
    moveTo(area.x, area.y);
    setTouchable(false);
    _image.setBlendMode("multiply");
    _image.setScale(1 / ratio);
    addChild(_image);
}

void BlackCover::show() {
    if (_fade) _fade->stop();
    setAlpha(1);
    _fade = tween::serial({tween::wait(1), tween::to(*this, {tween::alpha(0)}, 0.2)});
    _fade->onComplete(*this, [this] { removeFromParent(); });
    _fade->play();
}
