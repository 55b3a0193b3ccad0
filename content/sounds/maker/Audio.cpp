#include "Audio.h"

#include <ebur128.h>
#include <ogg/ogg.h>
#include <sndfile.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <iterator>
#include <numeric>
#include <stdexcept>

namespace {

// Eight delays that feed back into themselves, then two that blur the result.
std::vector<float> room(const std::vector<float>& in, double seconds, double shift) {
    constexpr std::array<double, 8> COMBS{0.0253, 0.0269, 0.0290, 0.0307, 0.0322, 0.0338, 0.0353, 0.0367};
    constexpr std::array<double, 2> BLURS{0.0126, 0.0100};
    const std::size_t size = in.size() + static_cast<std::size_t>(seconds * RATE);
    std::vector<float> out(size);
    for (const double delay : COMBS) {
        std::vector<float> line(static_cast<std::size_t>((delay + shift) * RATE));
        const auto feedback = static_cast<float>(std::pow(0.001, (delay + shift) / seconds));
        float dull = 0;
        for (std::size_t i = 0; i < size; ++i) {
            float& memory = line[i % line.size()];
            out[i] += memory;
            dull += (memory - dull) * 0.6F;
            memory = (i < in.size() ? in[i] : 0) + dull * feedback;
        }
    }
    for (const double delay : BLURS) {
        std::vector<float> line(static_cast<std::size_t>((delay + shift) * RATE));
        for (std::size_t i = 0; i < size; ++i) {
            float& memory = line[i % line.size()];
            const float late = memory;
            memory = out[i] + late * 0.5F;
            out[i] = late - out[i] * 0.5F;
        }
    }
    return out;
}

// The ear takes little notice of what is deep, and more of what is bright.
std::vector<float> asHeard(const std::vector<float>& in) {
    std::vector<float> out(in.size());
    float deep = 0, dull = 0;
    for (std::size_t i = 0; i < in.size(); ++i) {
        deep += (in[i] - deep) * 0.02F;  // below 140 hertz
        const float clear = in[i] - deep;
        dull += (clear - dull) * 0.2F;  // below 1500 hertz
        out[i] = clear + 0.6F * (clear - dull);
    }
    return out;
}

std::vector<float> interleaved(const Audio& audio, bool isMono = false) {
    std::vector<float> samples;
    for (std::size_t i = 0; i < audio.size(); ++i) {
        samples.push_back(isMono ? (audio.left[i] + audio.right[i]) / 2 : audio.left[i]);
        if (!isMono) samples.push_back(audio.right[i]);
    }
    return samples;
}

}  // namespace

void Audio::addEcho(double seconds, double share) {
    const std::vector<float> wetLeft = room(left, seconds, 0), wetRight = room(right, seconds, 0.0006);
    resize(std::max(size(), wetLeft.size()));
    for (std::size_t i = 0; i < wetLeft.size(); ++i) {
        left[i] += wetLeft[i] * static_cast<float>(share / 8);
        right[i] += wetRight[i] * static_cast<float>(share / 8);
    }
}

void Audio::add(const Audio& other) {
    resize(std::max(size(), other.size()));
    for (std::size_t i = 0; i < other.size(); ++i) {
        left[i] += other.left[i];
        right[i] += other.right[i];
    }
}

void Audio::addRepeats(double seconds, double share) {
    const auto delay = static_cast<std::size_t>(seconds * RATE);
    const auto weaker = static_cast<float>(share);
    resize(size() + 4 * delay);
    // Each side answers the other, and a dull copy of that is answered again.
    std::vector<float> fromLeft = left, fromRight = right;
    float dullLeft = 0, dullRight = 0;
    for (std::size_t i = delay; i < size(); ++i) {
        dullLeft += (fromRight[i - delay] - dullLeft) * 0.5F;
        dullRight += (fromLeft[i - delay] - dullRight) * 0.5F;
        fromLeft[i] += dullLeft * weaker;
        fromRight[i] += dullRight * weaker;
    }
    left = std::move(fromLeft);
    right = std::move(fromRight);
}

void Audio::wrap(std::size_t length) {
    for (std::size_t i = length; i < size(); ++i) {
        left[i % length] += left[i];
        right[i % length] += right[i];
    }
    resize(length);
}

void Audio::amplify(double gain) {
    double peak = 0;
    for (const std::vector<float>* side : {&left, &right}) {
        for (const float sample : *side) peak = std::max(peak, double(std::abs(sample)));
    }
    if (peak <= 0) throw std::runtime_error("the sound is silent");
    constexpr double HIGHEST = 0.93;
    const auto factor = static_cast<float>(std::min(gain, 2.2 * HIGHEST / peak));
    for (std::vector<float>* side : {&left, &right}) {
        for (float& sample : *side) sample = static_cast<float>(HIGHEST * std::tanh(sample * factor / HIGHEST));
    }
}

void Audio::normaliseMusic(double lufs) {
    amplify(std::pow(10, (lufs - loudnessOf(*this)) / 20));
}

void Audio::normalise(double loudness) {
    // Measured over the loudest tenth of a second, so that a short sound is as loud as a long one.
    const auto window = static_cast<std::size_t>(0.1 * RATE);
    const std::vector<float> heardLeft = asHeard(left), heardRight = asHeard(right);
    double best = 0, sum = 0;
    for (std::size_t i = 0; i < size(); ++i) {
        const auto power = [&](std::size_t at) {
            return (double(heardLeft[at]) * heardLeft[at] + double(heardRight[at]) * heardRight[at]) / 2;
        };
        sum += power(i) - (i >= window ? power(i - window) : 0);
        best = std::max(best, sum / static_cast<double>(window));
    }
    if (!std::isfinite(sum)) throw std::runtime_error("a filter runs away");
    amplify(loudness / std::sqrt(best));
}

void Audio::cutEnd() {
    constexpr float UNHEARD = 0.0015F;
    std::size_t end = size();
    while (end > 0 && std::abs(left[end - 1]) < UNHEARD && std::abs(right[end - 1]) < UNHEARD) --end;
    resize(end);
}

void Audio::fadeEnds() {
    const std::size_t in = std::min<std::size_t>(size(), 64), out = std::min<std::size_t>(size(), 1024);
    for (std::vector<float>* side : {&left, &right}) {
        for (std::size_t i = 0; i < in; ++i) (*side)[i] *= static_cast<float>(i) / static_cast<float>(in);
        for (std::size_t i = 0; i < out; ++i) {
            side->at(size() - 1 - i) *= static_cast<float>(i) / static_cast<float>(out);
        }
    }
}

namespace {

// The encoder gives each file a number at random. Players would fetch every served sound again after a build.
void makeAlike(const std::string& path) {
    std::fstream file(path, std::ios::in | std::ios::out | std::ios::binary);
    std::string bytes(std::istreambuf_iterator<char>(file), {});
    constexpr std::size_t NUMBER = 14, PARTS = 26;
    for (std::size_t at = 0; at < bytes.size();) {
        auto* const head = reinterpret_cast<unsigned char*>(bytes.data() + at);
        unsigned char* const lengths = head + PARTS + 1;
        unsigned char* const body = lengths + head[PARTS];
        std::fill_n(head + NUMBER, 4, std::uint8_t(0));
        ogg_page page{head, body - head, body, std::accumulate(lengths, body, 0L)};
        ogg_page_checksum_set(&page);
        at += static_cast<std::size_t>(page.header_len + page.body_len);
    }
    file.seekp(0);
    file << bytes;
    file.close();
    if (!file) throw std::runtime_error("can't write " + path);
}

}  // namespace

void writeOgg(const std::string& path, const Audio& audio, bool isMono, double quality) {
    SF_INFO info{};
    info.samplerate = static_cast<int>(RATE);
    info.channels = isMono ? 1 : 2;
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    const std::vector<float> samples = interleaved(audio, isMono);
    SNDFILE* const file = sf_open(path.c_str(), SFM_WRITE, &info);
    if (!file) throw std::runtime_error("can't write " + path);
    sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    // In pieces: all at once is too much for what compresses it.
    const auto channels = static_cast<std::size_t>(info.channels);
    constexpr std::size_t PIECE = 4096;
    for (std::size_t i = 0; i < audio.size(); i += PIECE) {
        sf_writef_float(file, samples.data() + i * channels,
                        static_cast<sf_count_t>(std::min(PIECE, audio.size() - i)));
    }
    sf_close(file);
    makeAlike(path);
}

double loudnessOf(const Audio& music) {
    ebur128_state* meter = ebur128_init(2, static_cast<unsigned long>(RATE), EBUR128_MODE_I);
    if (!meter) throw std::bad_alloc();
    double lufs = 0;
    ebur128_add_frames_float(meter, interleaved(music).data(), music.size());
    ebur128_loudness_global(meter, &lufs);
    ebur128_destroy(&meter);
    return lufs;
}

Audio readWave(const std::string& path) {
    SF_INFO info{};
    SNDFILE* const file = sf_open(path.c_str(), SFM_READ, &info);
    if (!file) throw std::runtime_error("can't read " + path);
    std::vector<float> samples(static_cast<std::size_t>(info.frames * info.channels));
    sf_readf_float(file, samples.data(), info.frames);
    sf_close(file);
    Audio audio;
    const double step = info.samplerate / RATE;
    const auto channels = static_cast<std::size_t>(info.channels);
    for (double place = 0; place + 1 < static_cast<double>(info.frames); place += step) {
        const auto before = static_cast<std::size_t>(place);
        const double share = place - static_cast<double>(before);
        const double value = samples[before * channels] * (1 - share) + samples[(before + 1) * channels] * share;
        audio.add(audio.size(), value, 0);
    }
    return audio;
}
