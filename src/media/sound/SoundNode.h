#pragma once

#include "platform/motion/Tween.h"

class SoundGroup;

// A volume in the tree over all sounds. What is heard is the product of the volumes up to the root.
class SoundNode : public Owner {
public:
    SoundGroup* parent() const { return _parent; }
    double volume() const { return _volume; }
    void setVolume(double volume);

    void stop() { _implStop(); }  // a running fade goes on
    void fadeIn(double time = 1, double delay = 0) { fade(true, time, delay, false); }
    void fadeOut(double time = 1, double delay = 0, bool stopOnComplete = true) {
        fade(false, time, delay, stopOnComplete);
    }

protected:
    friend class SoundGroup;

    double volumeMultiply() const { return _volumeMultiply; }
    void setParent(SoundGroup* parent);
    void applyVolume();

    virtual void _implStop() {}
    virtual void _implApplyVolume() {}
    virtual void _implFadeVolumeAction(bool /*atFadeIn*/, bool /*atStart*/) {}

private:
    void fade(bool isFadeIn, double time, double delay, bool stopOnComplete);

    SoundGroup* _parent = nullptr;
    double _volume = 1;
    double _volumeMultiply = 1;
    TweenPtr _fade;
};
