/*
 * Advances one frame a step and ends the effect in the step after the last frame, which is thus
 * shown too.
 */
#include "session/effects/motions/SpriteSheetMotion.h"

#include "session/effects/EffectBase.h"

void SpriteSheetMotion::init(EffectBase& effect) {
    BaseMotion::init(effect);
    effect.setCurrentFrame(0);
}

void SpriteSheetMotion::step(EffectBase& effect) {
    if (effect.currentFrame() + 1 < effect.numFrames()) {
        effect.setCurrentFrame(effect.currentFrame() + 1);
    } else {
        completeForce(effect);
    }
}
