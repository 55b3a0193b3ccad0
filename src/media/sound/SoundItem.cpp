/*
 * Plays one clip and sets its channel to the node's volume times `_maxVolume`: 0.5 with a maximum
 * of 0.6 gives 0.3.
 */
#include "media/sound/SoundItem.h"

SoundItem::SoundItem(std::shared_ptr<const SoundClip> sound, double initVolume, double maxVolume)
    : _sound(std::move(sound)), _maxVolume(maxVolume) {
    setVolume(initVolume);
}

void SoundItem::play(double startTime, int loopCount, bool stopSound) {
    if (stopSound) stop();
    _channel = SoundPlayer::instance().play(_sound, startTime, loopCount, volumeMultiply() * _maxVolume);
}

void SoundItem::_implStop() {
    if (const auto channel = std::exchange(_channel, nullptr)) channel->stop();
}

void SoundItem::_implApplyVolume() {
    if (_channel) _channel->setVolume(volumeMultiply() * _maxVolume);
}

void SoundItem::_implFadeVolumeAction(bool atFadeIn, bool atStart) {
    // Fading in begins a fresh endless play, which is how loops start.
    if (atFadeIn && atStart) play(0, SoundPlayer::ENDLESS);
}
