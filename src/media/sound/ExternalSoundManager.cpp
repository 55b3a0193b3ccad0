/*
 * Keeps one piece of downloaded music for the next play and plays it in an endless loop. The bytes
 * wait in `_held`; playSound makes them `_opened` as well, then opens and starts them after short
 * waits. unload ends every path and uses up what was played.
 */
#include "media/sound/ExternalSoundManager.h"

#include "media/sound/SoundPackage.h"

ExternalSoundManager& ExternalSoundManager::instance() {
    static ExternalSoundManager manager;
    return manager;
}

void ExternalSoundManager::hold(std::string bytes, bool isPackage) {
    // Empty bytes count as no music, so existSound stays false.
    _held = bytes.empty() ? nullptr : std::make_shared<const Music>(std::move(bytes), isPackage);
}

void ExternalSoundManager::playSound() {
    if (_opened) unload();
    if (!_held) return;
    _opened = _held;
    _opening = tween::serial({
        tween::wait(0.5),
        tween::call(*this, [this] { open(); }),
        tween::wait(0.2),
        tween::call(*this, [this] { start(); }),
    });
    _opening->play();
}

void ExternalSoundManager::open() {
    if (!_opened->isPackage) {
        _track = SoundClip::fromBytes(_opened->bytes);
        return _track->decode();
    }
    const soundPackage::Clips clips = soundPackage::read(_opened->bytes);
    // Of a package the first clip is taken; an empty one leaves no track, and start then plays
    // nothing.
    if (!clips.empty()) _track = clips.begin()->second;
}

void ExternalSoundManager::start() {
    // Set anew, since an earlier fade leaves the volume at 0. When switched off, the music runs
    // unheard and can be turned up later.
    _volume = _isEnabled ? 1 : 0;
    if (_track) _channel = SoundPlayer::instance().play(_track, 0, SoundPlayer::ENDLESS, _volume);
}

void ExternalSoundManager::stopSound(bool useTransition) {
    if (!_opened) return;
    // Before start there is no channel to fade, so the waiting sequence is simply cut off.
    if (!useTransition || !_channel) return unload();
    if (_fade && _fade->isPlaying()) return;  // it is on its way out
    _fade = tween::to(*this, {toValue<&ExternalSoundManager::volume, &ExternalSoundManager::setVolume>(0)}, 1);
    _fade->onComplete(*this, [this] { unload(); });
    _fade->play();
}

void ExternalSoundManager::unload() {
    if (_opening) _opening->stop();
    if (_fade) _fade->stop();
    if (_channel) _channel->stop();
    _channel = nullptr;
    _track = nullptr;
    // What has come for the next play meanwhile stays.
    if (_held == _opened) _held = nullptr;
    _opened = nullptr;
}

void ExternalSoundManager::setMusicEnabled(bool isEnabled, bool) {
    _isEnabled = isEnabled;
    setVolume(isEnabled ? 1 : 0);
}

void ExternalSoundManager::setVolume(double volume) {
    _volume = volume;
    if (_channel) _channel->setVolume(volume);
}
