#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

// One sound in memory: wav, ogg, mp3 or flac. It is opened and decoded beside the game, so that making many costs the start
// nothing and playing one never holds up a frame. What can't be read is silent and has no length.
class SoundClip {
public:
    static constexpr int RATE = 44100;

    static std::shared_ptr<const SoundClip> fromFile(const std::string& path);
    static std::shared_ptr<const SoundClip> fromBytes(std::string bytes);

    double seconds() const { return head().seconds; }

    // One value in each frame, or left and right in turn; empty until it is decoded.
    using Samples = std::vector<std::int16_t>;
    const Samples& samples() const;
    std::size_t channels() const { return head().channels; }  // 1 or 2

private:
    struct Passkey {};
    struct Head {
        double seconds = 0;
        std::size_t channels = 1;
    };

public:
    SoundClip(Passkey, std::string path, std::string bytes) : _path(std::move(path)), _bytes(std::move(bytes)) {}

private:
    static std::shared_ptr<const SoundClip> make(std::string path, std::string bytes);
    const Head& head() const;  // read when it is first asked for, mostly by `decode`
    void decode();
    void resample(const Samples& from, std::size_t frames, std::size_t all, double step);

    std::string _path;   // of the file, or
    std::string _bytes;  // what is to be decoded
    mutable std::once_flag _isOpened;
    mutable Head _head;
    Samples _samples;
    std::atomic<bool> _isDecoded = false;
};
