#pragma once

#include "media/sound/SoundNode.h"
#include "platform/sound/SoundPlayer.h"

// One sound with the channel of its latest play.
class SoundItem : public SoundNode {
public:
    explicit SoundItem(std::shared_ptr<const SoundClip> sound, double initVolume = 1, double maxVolume = 1);

    const std::shared_ptr<const SoundClip>& sound() const { return _sound; }

    // From a place in milliseconds. Without stopping, an earlier play goes on to its end by itself.
    void play(double startTime = 0, int loopCount = 0, bool stopSound = true);

protected:
    void _implStop() override;
    void _implApplyVolume() override;
    void _implFadeVolumeAction(bool atFadeIn, bool atStart) override;

private:
    std::shared_ptr<const SoundClip> _sound;
    double _maxVolume;
    std::shared_ptr<SoundChannel> _channel;
};
