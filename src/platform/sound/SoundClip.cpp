#include "platform/sound/SoundClip.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <cstring>

#include "platform/flow/Worker.h"

namespace {

// A damaged file may announce any length.
constexpr double LONGEST = 1800;  // seconds
constexpr std::size_t FRAMES_AT_ONCE = 1 << 16, MOST_AT_FIRST = 1 << 24;

struct Source {
    const std::string& bytes;
    sf_count_t at = 0;
};

struct Close {
    void operator()(SNDFILE* file) const { sf_close(file); }
};
using File = std::unique_ptr<SNDFILE, Close>;

std::int16_t toSample(float value) {
    constexpr float LOUDEST = 32768;
    return static_cast<std::int16_t>(std::lrint(std::clamp(value * LOUDEST, -LOUDEST, LOUDEST - 1)));
}

File open(const std::string& path, Source& source, SF_INFO& info) {
    if (!path.empty()) return File(sf_open(path.c_str(), SFM_READ, &info));
    static SF_VIRTUAL_IO io{
        [](void* data) { return static_cast<sf_count_t>(static_cast<Source*>(data)->bytes.size()); },
        [](sf_count_t offset, int whence, void* data) {
            auto& from = *static_cast<Source*>(data);
            const auto size = static_cast<sf_count_t>(from.bytes.size());
            const sf_count_t base = whence == SEEK_CUR ? from.at : whence == SEEK_END ? size : 0;
            from.at = std::clamp<sf_count_t>(base + offset, 0, size);
            return from.at;
        },
        [](void* to, sf_count_t count, void* data) {
            auto& from = *static_cast<Source*>(data);
            count = std::min(count, static_cast<sf_count_t>(from.bytes.size()) - from.at);
            std::memcpy(to, from.bytes.data() + from.at, static_cast<std::size_t>(count));
            from.at += count;
            return count;
        },
        nullptr,
        [](void* data) { return static_cast<Source*>(data)->at; },
    };
    return File(sf_open_virtual(&io, SFM_READ, &info, &source));
}

}  // namespace

std::shared_ptr<const SoundClip> SoundClip::make(std::string path, std::string bytes) {
    const auto clip = std::make_shared<SoundClip>(Passkey(), std::move(path), std::move(bytes));
    Worker::instance().addForLater([clip] { clip->decode(); });
    return clip;
}

std::shared_ptr<const SoundClip> SoundClip::fromFile(const std::string& path) {
    return make(path, {});
}

std::shared_ptr<const SoundClip> SoundClip::fromBytes(std::string bytes) {
    return make({}, std::move(bytes));
}

const SoundClip::Head& SoundClip::head() const {
    std::call_once(_isOpened, [this] {
        Source source{_bytes};
        SF_INFO info{};
        if (const File file = open(_path, source, info); file && info.samplerate > 0 && info.channels > 0) {
            const double seconds = static_cast<double>(info.frames) / info.samplerate;
            _head = {seconds <= LONGEST ? seconds : 0, info.channels == 1 ? 1U : 2U};
        }
    });
    return _head;
}

void SoundClip::decode() {
    if (seconds() <= 0) return;
    Source source{_bytes};
    SF_INFO info{};
    if (const File file = open(_path, source, info)) {
        const auto all = static_cast<std::size_t>(info.channels);
        const auto announced = static_cast<std::size_t>(info.frames);
        Samples read;
        read.reserve(std::min(announced * all, MOST_AT_FIRST));
        std::vector<float> piece(FRAMES_AT_ONCE * all);  // as whole numbers, ogg and mp3 would come as loud as they can
        std::size_t frames = 0;
        for (std::size_t got = 1; got > 0 && frames < announced; frames += got) {
            const std::size_t count = std::min(FRAMES_AT_ONCE, announced - frames);
            got = static_cast<std::size_t>(sf_readf_float(file.get(), piece.data(), static_cast<sf_count_t>(count)));
            std::transform(piece.begin(), piece.begin() + static_cast<std::ptrdiff_t>(got * all),
                           std::back_inserter(read), toSample);
        }
        if (info.samplerate == RATE && all == channels()) {
            _samples = std::move(read);
        } else {
            resample(read, frames, all, double(info.samplerate) / RATE);
        }
    }
    _bytes = {};
    _isDecoded.store(true, std::memory_order_release);
}

void SoundClip::resample(const Samples& from, std::size_t frames, std::size_t all, double step) {
    const auto length = static_cast<std::size_t>(std::floor(static_cast<double>(frames) / step));
    const std::size_t sides = channels();
    _samples.resize(length * sides);
    for (std::size_t i = 0; i < length; ++i) {
        const double place = static_cast<double>(i) * step;
        const auto before = static_cast<std::size_t>(place);
        const std::size_t after = std::min(before + 1, frames - 1);
        const double share = place - static_cast<double>(before);
        for (std::size_t side = 0; side < sides; ++side) {
            const double first = from[before * all + side], second = from[after * all + side];
            _samples[i * sides + side] = static_cast<std::int16_t>(std::lround(first + (second - first) * share));
        }
    }
}

const SoundClip::Samples& SoundClip::samples() const {
    static const Samples NONE;
    return _isDecoded.load(std::memory_order_acquire) ? _samples : NONE;
}
