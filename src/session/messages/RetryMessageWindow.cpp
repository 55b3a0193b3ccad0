/*
 * Fades in a dark sheet over the whole content area, and then the message on top of it.
 */
#include "session/messages/RetryMessageWindow.h"

#include "data/Param.h"

void RetryMessageWindow::_initialized() {
    _quad.setScaleX(Param::CONTENT_W);
    _quad.setScaleY(Param::CONTENT_H);
    _message.moveTo(Param::CONTENT_W / 2.0, Param::CONTENT_H / 2.0);
    addChild(_quad);
    addChild(_message);
}

void RetryMessageWindow::show() {
    TemporarySprite::show();
    // Both start from 0 so that each show() fades in anew.
    _quad.setAlpha(0);
    _message.setAlpha(0);
    tween::serial({tween::to(_quad, {tween::alpha(0.6)}, 0.2), tween::to(_message, {tween::alpha(1)}, 0.1)})->play();
}
