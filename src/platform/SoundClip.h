#pragma once

#include <atomic>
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

    // Left and right in turn; empty until it is decoded.
    const std::vector<float>& samples() const;

private:
    struct Passkey {};

public:
    SoundClip(Passkey, std::string path, std::string bytes);

private:
    static std::shared_ptr<const SoundClip> make(std::string path, std::string bytes);
    void decode();

    std::string _path;   // of the file, or
    std::string _bytes;  // what is to be decoded
    double _seconds = 0;
    std::vector<float> _samples;
    std::atomic<bool> _isDecoded = false;
};
