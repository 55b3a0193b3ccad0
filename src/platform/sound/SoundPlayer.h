#pragma once

#include <cstdint>
#include <memory>
#include <mutex>
#include <vector>

#include "platform/sound/SoundClip.h"

// One clip that is being played. It may be stopped, or its volume changed, at any time; after its end that does nothing.
class SoundChannel {
public:
    void setVolume(double volume);  // up to 2; above 1 it amplifies
    double volume() const { return _volume; }
    void stop();
    bool isPlaying() const;

private:
    friend class SoundPlayer;

    std::shared_ptr<const SoundClip> _clip;
    std::int64_t _end = 0;  // on the game's clock
    double _volume = 1;
    bool _isMusic = false;  // it never ends
    bool _isStopped = false;
    // From here on the device's own, under the lock of the player.
    std::size_t _place = 0;  // the next frame
    int _repeats = 0;
    float _heard = -1;  // the volume of the last sample; none yet
    bool _isOver = false;
};

// Mixes all channels for the device. Without one all is the same, and nothing is heard.
class SoundPlayer {
public:
    static constexpr std::size_t CHANNELS = 32;
    static constexpr int ENDLESS = 100'000;  // repeats, for music

    static SoundPlayer& instance();

    // Null when all channels are busy. The place is in milliseconds.
    std::shared_ptr<SoundChannel> play(std::shared_ptr<const SoundClip> clip, double start = 0, int repeats = 0,
                                       double volume = 1);
    void setMasterVolume(double volume);

    // The next samples, left and right in turn, limited to −1 … 1. The device asks for them; so may a test.
    void mix(float* samples, std::size_t frames);

private:
    friend class SoundChannel;

    SoundPlayer() = default;
    void dropEnded();
    void add(SoundChannel& channel, float* samples, std::size_t frames) const;
    void level(float* samples, std::size_t frames);

    std::mutex _lock;
    std::vector<std::shared_ptr<SoundChannel>> _channels;
    double _masterVolume = 1;
    float _power = 0, _loudest = 0;  // of what was just mixed without its music, and of the last moments
};
