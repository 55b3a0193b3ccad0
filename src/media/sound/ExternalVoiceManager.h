/*
 * Holds a package of voices, its opened clips and the one channel they share; the package is set,
 * extracted, played from and finally disposed.
 */
#pragma once

#include <string>
#include <string_view>

#include "media/sound/SoundPackage.h"
#include "platform/motion/Tween.h"
#include "platform/sound/SoundPlayer.h"

// The voices that a skin brings.
class ExternalVoiceManager : public Owner {
public:
    static ExternalVoiceManager& instance();

    void setSwfByte(std::string package) { _held = std::move(package); }
    void extractSwf();  // open at the next update
    void playVoice(std::string_view frameLabel);
    void dispose();

    double volume() const { return _volume; }
    void setVolume(double volume);

private:
    ExternalVoiceManager() = default;

    // Stays after the opening, until dispose or the next package.
    std::string _held;
    soundPackage::Clips _clips;
    double _volume = 1;
    std::shared_ptr<SoundChannel> _channel;
    int _opening = 0;
};
