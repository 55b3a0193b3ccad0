#include "ui/Loading.h"

#include <cmath>

#include "data/Param.h"
#include "media/texts/SystemDialogs.h"
#include "platform/drawing/GlossyPlate.h"
#include "platform/window/TouchInput.h"

namespace {

constexpr double FADE = 0.3, PATIENCE = 1;  // seconds
constexpr double RIM = 4;                   // or the message would be lost on the map
constexpr std::uint32_t SHADE = 0x80000000;

}  // namespace

Loading& Loading::instance() {
    static Loading loading;
    return loading;
}

Loading::Loading() : _base(Texture::color(1, 1, SHADE)), _message("", 0, 0, true, 22, 0xFFFFFF) {
    _base.setWidth(Param::CONTENT_W);
    _base.setHeight(Param::CONTENT_H);
    _message.setRim(RIM, GlossyPlate::OUTLINE);
    _message.moveTo(Param::CONTENT_W / 2.0, std::trunc(Param::CONTENT_H * 0.5));
    addChild(_base);
    addChild(_message);
    setVisible(false);
    setAlpha(0);
}

void Loading::show(bool useTransition) {
    setText("");
    _base.setAlpha(1);
    if (std::exchange(_isShown, true)) return;
    TouchInput::instance().cancelCovered();
    setVisible(true);
    play(tween::to(*this, {tween::alpha(1)}, useTransition ? FADE : 0, easing::quartOut));
    _patience = tween::delayedCall(*this, PATIENCE, [this] {
        if (!_message.text().empty()) return;
        _base.setAlpha(1);
        setText(StringBuilder::connecting());
    });
}

void Loading::showLater() {
    const bool isSeen = _isShown;
    show(false);
    if (!isSeen) _base.setAlpha(0);
}

void Loading::hide(bool useTransition) {
    if (ignoreHide || !std::exchange(_isShown, false)) return;
    tween::cancelDelayedCall(_patience);
    play(tween::serial({tween::to(*this, {tween::alpha(0)}, useTransition ? FADE : 0, easing::quartOut),
                        tween::call(*this, [this] { setVisible(false); })}));
}

void Loading::play(TweenPtr fade) {
    if (_fade) _fade->stop();
    _fade = std::move(fade);
    _fade->play();
}
