#pragma once

#include <string>

#include "platform/SoundPlayer.h"
#include "platform/Tween.h"

// The downloaded music of the coming play: a package with one track, or plain audio.
class ExternalSoundManager : public Owner {
public:
    static ExternalSoundManager& instance();

    // Either takes the place of what was held, and leaves alone what is playing.
    void setSwfByte(std::string package) { _held = {std::move(package), true}; }
    void setWaveByte(std::string audio) { _held = {std::move(audio), false}; }
    bool existSound() const { return !_held.bytes.empty(); }

    void playSound();
    void stopSound(bool useTransition = false);  // and forgets what it was playing
    void setMusicEnabled(bool isEnabled, bool useTransition = true);

    double volume() const { return _volume; }
    void setVolume(double volume);

private:
    struct Held {
        std::string bytes;
        bool isPackage = false;
    };

    ExternalSoundManager() = default;
    void open();
    void start();
    void unload();

    Held _held;
    std::string _opened;  // the bytes that are playing
    bool _hasPlayer = false;
    double _volume = 1;
    std::shared_ptr<const SoundClip> _track;
    std::shared_ptr<SoundChannel> _channel;
    TweenPtr _opening;
    TweenPtr _fade;
};
