#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// One sound in memory: wav, ogg, mp3 or flac. It is decoded beside the game, so that making many costs the start nothing
// and playing one never holds up a frame. What can't be read is silent and has no length.
class SoundClip {
public:
    static constexpr int RATE = 44100;

    static std::shared_ptr<const SoundClip> fromFile(const std::string& path);
    static std::shared_ptr<const SoundClip> fromBytes(std::string bytes);

    double seconds() const { return _seconds; }

    // One value in each frame, or left and right in turn; empty until it is decoded.
    using Samples = std::vector<std::int16_t>;
    const Samples& samples() const;
    std::size_t channels() const { return _channels; }  // 1 or 2

private:
    struct Passkey {};

public:
    SoundClip(Passkey, std::string path, std::string bytes);

private:
    static std::shared_ptr<const SoundClip> make(std::string path, std::string bytes);
    void decode();
    void resample(const Samples& from, std::size_t frames, std::size_t channels, double step);

    std::string _path;   // of the file, or
    std::string _bytes;  // what is to be decoded
    double _seconds = 0;
    Samples _samples;
    std::size_t _channels = 1;
    std::atomic<bool> _isDecoded = false;
};
