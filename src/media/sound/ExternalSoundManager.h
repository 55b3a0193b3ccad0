#pragma once

#include <string>

#include "platform/motion/Tween.h"
#include "platform/sound/SoundPlayer.h"

// The downloaded music of the coming play: a package with one track, or plain audio.
class ExternalSoundManager : public Owner {
public:
    static ExternalSoundManager& instance();

    // Either takes the place of what was held, and leaves alone what is playing.
    void setSwfByte(std::string package) { hold(std::move(package), true); }
    void setWaveByte(std::string audio) { hold(std::move(audio), false); }
    bool existSound() const { return _held != nullptr; }

    void playSound();
    void stopSound(bool useTransition = false);  // and forgets what it was playing
    void setMusicEnabled(bool isEnabled, bool useTransition = true);

    double volume() const { return _volume; }
    void setVolume(double volume);

private:
    struct Music {
        std::string bytes;
        bool isPackage;
    };

    ExternalSoundManager() = default;
    void hold(std::string bytes, bool isPackage);
    void open();
    void start();
    void unload();

    std::shared_ptr<const Music> _held;
    std::shared_ptr<const Music> _opened;  // what is playing, or about to
    bool _isEnabled = true;                // the player's switch
    double _volume = 1;
    std::shared_ptr<const SoundClip> _track;
    std::shared_ptr<SoundChannel> _channel;
    TweenPtr _opening;
    TweenPtr _fade;
};
