/*
 * Decodes a sound into 16-bit samples at `RATE`, piece by piece on the worker, while other threads
 * may already read the beginning. `decode` queues `decodePiece`, which opens the source through
 * `head`, appends one piece for each call and at the end lets the reader go. Readers see only what
 * `_ready` announces, so samples below that count must neither move nor change.
 */
#include "platform/sound/SoundClip.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <cstring>

#include "platform/flow/Worker.h"

namespace {

// A damaged file may announce any length.
constexpr double LONGEST = 1800;  // seconds
// The first counts frames, about 1.5 seconds at 44100 Hz. The second counts values over all
// channels: 16777216 are about 190 seconds of stereo. It bounds the memory reserved on the word of
// a file's header.
constexpr std::size_t FRAMES_AT_ONCE = 1 << 16, MOST_AT_FIRST = 1 << 24;

struct Close {
    void operator()(SNDFILE* file) const { sf_close(file); }
};
using File = std::unique_ptr<SNDFILE, Close>;

std::int16_t toSample(float value) {
    constexpr float LOUDEST = 32768;
    // Full scale is not symmetric: -1.0 gives -32768, but 1.0 would give 32768, which does not
    // fit, and becomes 32767.
    return static_cast<std::int16_t>(std::lrint(std::clamp(value * LOUDEST, -LOUDEST, LOUDEST - 1)));
}

// Changes the speed, and leaves out what lies beside left and right.
std::vector<std::int16_t> resample(const std::vector<std::int16_t>& from, std::size_t all, std::size_t sides,
                                   double step) {
    const std::size_t frames = from.size() / all;
    std::vector<std::int16_t> to(static_cast<std::size_t>(std::floor(static_cast<double>(frames) / step)) * sides);
    for (std::size_t i = 0; i < to.size() / sides; ++i) {
        // At 22050 Hz the step is 0.5, so 4 frames become 8: the second lies at 0.5, halfway
        // between frames 0 and 1. The last lies at 3.5 and has no frame after it, so frame 3 is
        // used twice.
        const double place = static_cast<double>(i) * step;
        const auto before = static_cast<std::size_t>(place);
        const std::size_t after = std::min(before + 1, frames - 1);
        const double share = place - static_cast<double>(before);
        for (std::size_t side = 0; side < sides; ++side) {
            const double first = from[before * all + side], second = from[after * all + side];
            to[i * sides + side] = static_cast<std::int16_t>(std::lround(first + (second - first) * share));
        }
    }
    return to;
}

}  // namespace

// A file, or the bytes of one.
class SoundClip::Reader {
public:
    Reader(std::string path, std::string bytes) : _path(std::move(path)), _bytes(std::move(bytes)) {}

    Head open();
    bool isAsHeard() const { return _info.samplerate == RATE && _info.channels <= 2; }
    std::size_t announced() const { return static_cast<std::size_t>(_info.frames) * all(); }  // values
    std::size_t all() const { return static_cast<std::size_t>(_info.channels); }
    double step() const { return double(_info.samplerate) / RATE; }

    bool readPiece(std::vector<std::int16_t>& samples);  // false at the end

private:
    static SF_VIRTUAL_IO access();

    std::string _path, _bytes;
    sf_count_t _at = 0;  // in the bytes
    SF_INFO _info{};
    // Declared after `_bytes`, so that it is closed before the bytes it reads are destroyed.
    File _file;
    std::vector<float> _piece;  // as whole numbers, ogg and mp3 would come as loud as they can
};

SF_VIRTUAL_IO SoundClip::Reader::access() {
    return {
        [](void* data) { return static_cast<sf_count_t>(static_cast<Reader*>(data)->_bytes.size()); },
        [](sf_count_t offset, int whence, void* data) {
            auto& from = *static_cast<Reader*>(data);
            const auto size = static_cast<sf_count_t>(from._bytes.size());
            const sf_count_t base = whence == SEEK_CUR ? from._at : whence == SEEK_END ? size : 0;
            // Keeps the place within the bytes, so the count of the next read can't become
            // negative; at the end it is 0.
            from._at = std::clamp<sf_count_t>(base + offset, 0, size);
            return from._at;
        },
        [](void* to, sf_count_t count, void* data) {
            auto& from = *static_cast<Reader*>(data);
            count = std::min(count, static_cast<sf_count_t>(from._bytes.size()) - from._at);
            std::memcpy(to, from._bytes.data() + from._at, static_cast<std::size_t>(count));
            from._at += count;
            return count;
        },
        nullptr,
        [](void* data) { return static_cast<Reader*>(data)->_at; },
    };
}

SoundClip::Head SoundClip::Reader::open() {
    static SF_VIRTUAL_IO bytes = access();
    // Opened from memory, the file keeps `this` for its callbacks, so a reader must not be moved
    // once it is open.
    _file.reset(_path.empty() ? sf_open_virtual(&bytes, SFM_READ, &_info, this)
                              : sf_open(_path.c_str(), SFM_READ, &_info));
    if (!_file || _info.samplerate <= 0 || _info.channels <= 0) return {};
    const double seconds = static_cast<double>(_info.frames) / _info.samplerate;
    // A sound longer than `LONGEST` gets the length 0 and is then treated like one that can't be
    // read. More than two channels count as two.
    return {seconds <= LONGEST ? seconds : 0, _info.channels == 1 ? 1U : 2U};
}

bool SoundClip::Reader::readPiece(std::vector<std::int16_t>& samples) {
    // Never asks for more than was announced, which keeps the samples within the room reserved for
    // them. With 100000 frames the calls take 65536, then 34464, then none, which is the end.
    const std::size_t count = std::min(FRAMES_AT_ONCE, (announced() - samples.size()) / all());
    _piece.resize(count * all());
    const auto got = sf_readf_float(_file.get(), _piece.data(), static_cast<sf_count_t>(count));
    const auto end = _piece.begin() + static_cast<std::ptrdiff_t>(static_cast<std::size_t>(got) * all());
    std::transform(_piece.begin(), end, std::back_inserter(samples), toSample);
    return got > 0;
}

SoundClip::SoundClip(Passkey, std::string path, std::string bytes)
    : _reader(std::make_unique<Reader>(std::move(path), std::move(bytes))) {}

// Defined here because `Reader` is a complete type only in this file.
SoundClip::~SoundClip() = default;

std::shared_ptr<const SoundClip> SoundClip::fromFile(const std::string& path) {
    return std::make_shared<SoundClip>(Passkey(), path, std::string());
}

std::shared_ptr<const SoundClip> SoundClip::fromBytes(std::string bytes) {
    return std::make_shared<SoundClip>(Passkey(), std::string(), std::move(bytes));
}

void SoundClip::decode(bool isUrgent) const {
    if (isWhole()) return;
    // The work holds the clip, which therefore lives on even if everyone else drops it meanwhile.
    Worker::instance().addForLater([clip = shared_from_this()] { return clip->decodePiece(); }, isUrgent);
}

const SoundClip::Head& SoundClip::head() const {
    // The player and the worker may both ask first: one opens the file, the other waits for it.
    std::call_once(_isOpened, [this] { _head = _reader->open(); });
    return _head;
}

// Samples that are heard already stay where they are: the room for all of them is made first.
bool SoundClip::decodePiece() const {
    // Work queued a second time may arrive after the end, when `_reader` is already null.
    if (isWhole()) return false;
    const bool isReadable = seconds() > 0;
    // Other rates, more channels or longer sounds stay unpublished until the end, since resampling
    // replaces the samples and growing past the reserved room moves them.
    const bool isHeardAtOnce = isReadable && _reader->isAsHeard() && _reader->announced() <= MOST_AT_FIRST;
    if (isReadable) {
        _samples.reserve(std::min(_reader->announced(), MOST_AT_FIRST));
        const bool hasMore = _reader->readPiece(_samples);
        if (isHeardAtOnce) _ready.store(_samples.size(), std::memory_order_release);
        if (hasMore) return true;
        if (!_reader->isAsHeard()) _samples = resample(_samples, _reader->all(), channels(), _reader->step());
    }
    _reader.reset();
    _ready.store(_samples.size(), std::memory_order_release);
    // Set after `_ready`: whoever sees that the clip is whole then also sees the final count.
    _isWhole.store(true, std::memory_order_release);
    return false;
}

SoundClip::Samples SoundClip::samples() const {
    // Pairs with the release in `decodePiece`, so the samples counted here are fully written. At 0
    // the vector is left alone, as the worker may still be changing it.
    const std::size_t ready = _ready.load(std::memory_order_acquire);
    return {ready > 0 ? _samples.data() : nullptr, ready};
}
