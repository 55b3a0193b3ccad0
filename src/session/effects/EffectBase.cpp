/*
 * Runs the life of an effect: start sets up its motion and makes it live, advanceTime moves it,
 * and onComplete takes it off the screen and back to its pool.
 */
#include "session/effects/EffectBase.h"

#include "platform/data/Numbers.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/view/board/PuzzleView.h"

EffectBase::EffectBase(std::vector<TexturePtr> textures, double framesPerSecond)
    : FrameAnimationResource(std::move(textures), framesPerSecond) {
    setTouchable(false);
}

void EffectBase::start(const EffectOptions& options) {
    setVisible(true);
    setUpMotion(options);
    _isLive = true;
    play();
}

// The time passed in is ignored: each call is one step of the motion, with the animation going on
// by its own frame step.
void EffectBase::advanceTime(double) {
    if (!_isLive) return;
    motion().update(*this);
    if (_frameStep > 0) FrameAnimationResource::advanceTime(_frameStep);
}

void EffectBase::stopMotion() {
    motion().completeForce(*this);
}

void EffectBase::onComplete() {
    _isLive = false;
    removeFromParent();
    restore();
}

double EffectBase::fieldScale() {
    return GameGlobal::puzzle ? GameGlobal::puzzle->scaleX() : 1;
}

double EffectBase::fieldX() {
    return GameGlobal::puzzle ? GameGlobal::puzzle->x() : 100;
}

void EffectBase::boundToField() {
    // Screen size in units of the field: at a scale of 0.5 the bottom lies at 1920.
    motion().bottom = 960 / fieldScale();
    motion().left = -100;
    motion().right = 640 / fieldScale();
}

void EffectBase::centerPivot() {
    setPivot(texture()->width() / 2, texture()->height() / 2);
}

void EffectBase::showRandomFrame() {
    setCurrentFrame(toInt(rnd() * numFrames()));
}
