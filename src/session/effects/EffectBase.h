#pragma once

#include "puzzle/screen/IEffectManager.h"
#include "puzzle/view/pieces/FrameAnimationResource.h"
#include "session/effects/motions/BaseMotion.h"

// A short-lived picture that moves by its motion and goes back to its pool when that ends.
class EffectBase : public FrameAnimationResource {
public:
    EffectBase(std::vector<TexturePtr> textures, double framesPerSecond);

    bool isLive() const { return _isLive; }  // false once it has ended or was stopped

    void start(const EffectOptions& options);  // the place is set before: motions begin there
    void advanceTime(double seconds) override;
    void stopMotion();  // ends it now
    void onComplete();  // the motion has ended
    void halt() { _isLive = false; }

protected:
    static double rnd() { return Random::instance().next(); }
    static double fieldScale();  // 1 without a field
    static double fieldX();

    virtual BaseMotion& motion() = 0;
    virtual void setUpMotion(const EffectOptions& options) = 0;

    void boundToField();  // ends beyond what the field's scale lets the screen show
    void centerPivot();
    void showRandomFrame();

    double _frameStep = 0.018;  // seconds of its animation in a step; 0 keeps the frame

private:
    bool _isLive = false;
};

// An effect with one kind of motion, which it keeps between its uses.
template <class Motion>
class MovingEffect : public EffectBase {
public:
    using EffectBase::EffectBase;

protected:
    Motion& motion() override { return _motion; }

private:
    Motion _motion;
};
