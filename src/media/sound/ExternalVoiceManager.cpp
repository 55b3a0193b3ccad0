/*
 * Plays clips by label out of a package that was handed over earlier. setSwfByte must come before
 * extractSwf, and until the delayed opening has run playVoice finds no clip.
 */
#include "media/sound/ExternalVoiceManager.h"

#include "media/sound/VoiceUtil.h"

ExternalVoiceManager& ExternalVoiceManager::instance() {
    static ExternalVoiceManager manager;
    return manager;
}

void ExternalVoiceManager::extractSwf() {
    if (_held.empty()) return;
    _opening = tween::delayedCall(*this, 0, [this] { _clips = soundPackage::read(_held); });
}

void ExternalVoiceManager::playVoice(std::string_view frameLabel) {
    const auto clip = _clips.find(frameLabel);
    if (!VoiceUtil::isEnabled || clip == _clips.end()) return;
    // One voice at a time: a new one cuts off the last.
    if (_channel) _channel->stop();
    _volume = 1;
    _channel = SoundPlayer::instance().play(clip->second);
}

void ExternalVoiceManager::dispose() {
    // Otherwise an opening still pending would run after everything was cleared.
    tween::cancelDelayedCall(_opening);
    if (_channel) _channel->stop();
    _channel = nullptr;
    _clips.clear();
    _held.clear();
}

void ExternalVoiceManager::setVolume(double volume) {
    _volume = volume;
    if (_channel) _channel->setVolume(volume);
}
