#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <vector>

// One sound: wav, ogg, mp3 or flac. It is opened and decoded beside the game, so that making many costs the start nothing and
// playing one never holds up a frame. What can't be read is silent and has no length.
class SoundClip : public std::enable_shared_from_this<SoundClip> {
    struct Passkey {};

public:
    static constexpr int RATE = 44100;

    static std::shared_ptr<const SoundClip> fromFile(const std::string& path);
    static std::shared_ptr<const SoundClip> fromBytes(std::string bytes);
    SoundClip(Passkey, std::string path, std::string bytes);
    ~SoundClip();

    double seconds() const { return head().seconds; }
    std::size_t channels() const { return head().channels; }  // 1 or 2

    void decode(bool isUrgent = false) const;  // beside the game; whoever plays it does so

    // One value in each frame, or left and right in turn, as far as it is decoded: a long sound begins before its end is
    // there. Whoever needs to know whether this is all of it asks for that first.
    using Samples = std::span<const std::int16_t>;
    Samples samples() const;
    bool isWhole() const { return _isWhole.load(std::memory_order_acquire); }

private:
    struct Head {
        double seconds = 0;
        std::size_t channels = 1;
    };
    class Reader;

    const Head& head() const;  // read when it is first asked for, mostly by `decodePiece`
    bool decodePiece() const;  // false at the end

    mutable std::once_flag _isOpened;
    mutable Head _head;
    mutable std::unique_ptr<Reader> _reader;  // until all is decoded
    mutable std::vector<std::int16_t> _samples;
    mutable std::atomic<std::size_t> _ready = 0;  // of them
    mutable std::atomic<bool> _isWhole = false;
};
