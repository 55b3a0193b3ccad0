/*
 * Shows a picture with a number beside it and counts by tweening the score through setScore. One
 * tween is kept at a time: a new motion stops the one before, and dispose stops the last.
 */
#include "weekly/WeeklyUseItemParts.h"

#include "media/TextureManager.h"

WeeklyUseItemParts::WeeklyUseItemParts(std::string_view textureName)
    : _picture(TextureManager::instance().createImage(textureName)), _count("0個", 0, 0, false, 24) {
    setTouchable(false);
    addChild(*_picture);
    addChild(_count);
    _count.moveTo(_picture->width() + 4, (_picture->height() - _count.height()) / 2);
}

void WeeklyUseItemParts::setScore(int score) {
    // A tween may set the same whole number many times in a row, so the text is rebuilt only on a
    // change.
    if (std::exchange(_score, score) != score) _count.setText(std::to_string(score) + "個");
}

TweenPtr WeeklyUseItemParts::startMotion(int value, double sec, bool execute) {
    if (_tween) _tween->stop();
    _tween = tween::to(*this, {toValue<&WeeklyUseItemParts::score, &WeeklyUseItemParts::setScore>(value)}, sec);
    if (execute) _tween->play();
    return _tween;
}

void WeeklyUseItemParts::dispose() {
    if (_tween) _tween->stop();
    Sprite::dispose();
}
