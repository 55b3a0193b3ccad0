#include "platform/sound/SoundPlayer.h"

#include <algorithm>
#include <cmath>

#include "platform/data/Numbers.h"
#include "platform/flow/Clock.h"

namespace {

constexpr std::int64_t LONGEST_DELAY = 1000;  // of the device, in milliseconds

}  // namespace

void SoundChannel::setVolume(double volume) {
    const std::lock_guard guard(SoundPlayer::instance()._lock);
    _volume = std::clamp(volume, 0.0, 2.0);
}

void SoundChannel::stop() {
    const std::lock_guard guard(SoundPlayer::instance()._lock);
    _isStopped = true;
    _end = std::min(_end, Clock::instance().sinceStart());
}

bool SoundChannel::isPlaying() const {
    return !_isStopped && Clock::instance().sinceStart() < _end;
}

SoundPlayer& SoundPlayer::instance() {
    static SoundPlayer player;
    return player;
}

std::shared_ptr<SoundChannel> SoundPlayer::play(std::shared_ptr<const SoundClip> clip, double start, int repeats,
                                                double volume) {
    if (!clip || clip->seconds() <= 0) return std::make_shared<SoundChannel>();
    clip->decode(true);
    const std::lock_guard guard(_lock);
    dropEnded();
    // The game's clock tells what is playing, so that it is the same with and without a device.
    const auto playing = std::ranges::count_if(_channels, [](const auto& channel) { return channel->isPlaying(); });
    if (static_cast<std::size_t>(playing) >= CHANNELS) return nullptr;

    const auto channel = std::make_shared<SoundChannel>();
    const double length = clip->seconds() * 1000 * (repeats + 1.0) - start;
    channel->_end = Clock::instance().sinceStart() + static_cast<std::int64_t>(std::min(std::ceil(length), 1e15));
    channel->_place = static_cast<std::size_t>(std::max(0, toInt(start / 1000 * SoundClip::RATE)));
    channel->_repeats = repeats;
    channel->_isMusic = repeats == ENDLESS;
    channel->_volume = std::clamp(volume, 0.0, 2.0);
    channel->_clip = std::move(clip);
    _channels.push_back(channel);
    return channel;
}

// The device is a little behind: what has ended for the game is still
// heard for some milliseconds, and would click if it were cut off.
void SoundPlayer::dropEnded() {
    const std::int64_t now = Clock::instance().sinceStart();
    std::erase_if(_channels, [now](const auto& channel) {
        return !channel->isPlaying() && (channel->_isOver || now > channel->_end + LONGEST_DELAY);
    });
}

void SoundPlayer::setMasterVolume(double volume) {
    const std::lock_guard guard(_lock);
    _masterVolume = volume;
}

void SoundPlayer::mix(float* samples, std::size_t frames) {
    std::fill(samples, samples + 2 * frames, 0.0F);
    const std::lock_guard guard(_lock);
    const auto addAll = [&](bool isMusic) {
        for (const auto& channel : _channels) {
            if (channel->_isMusic == isMusic) add(*channel, samples, frames);
        }
    };
    addAll(false);
    level(samples, frames);
    addAll(true);  // which must not sink with every reward
    // Loud passages are bent, never wrapped.
    for (std::size_t i = 0; i < 2 * frames; ++i) {
        constexpr float KNEE = 0.7F, REST = 0.2F;  // 0.9 at most
        const float size = std::abs(samples[i]);
        if (size > KNEE) samples[i] = std::copysign(KNEE + REST * std::tanh((size - KNEE) / REST), samples[i]);
    }
}

// Many sounds at once are hardly louder than one: beyond a limit all are turned down together, and slowly up again.
void SoundPlayer::level(float* samples, std::size_t frames) {
    constexpr float LIMIT = 0.03F;  // of the power; sounds of this strength measure about −15 LUFS
    constexpr float LEAST = 0.5F;   // what is on top of a crowd should still be heard as such
    constexpr float RISE = 1 / (0.05F * SoundClip::RATE), FALL = 1 / (0.3F * SoundClip::RATE);  // seconds
    for (std::size_t i = 0; i < frames; ++i) {
        float &left = samples[2 * i], &right = samples[2 * i + 1];
        _power += (left * left + right * right - _power) * RISE;
        _loudest = std::max(_power, _loudest * (1 - FALL));
        if (_loudest <= LIMIT) continue;
        const float volume = std::max(LEAST, std::sqrt(LIMIT / _loudest));
        left *= volume;
        right *= volume;
    }
}

void SoundPlayer::add(SoundChannel& channel, float* samples, std::size_t frames) const {
    constexpr float UNIT = 1.0F / 32768;
    const bool isWhole = channel._clip->isWhole();
    const SoundClip::Samples clip = channel._clip->samples();
    if (clip.empty()) return;  // it begins as soon as something is decoded
    const std::size_t right = channel._clip->channels() - 1, length = clip.size() / (right + 1);
    const auto target = static_cast<float>(channel._isStopped ? 0 : channel._volume * _masterVolume) * UNIT;
    if (channel._heard < 0) channel._heard = target;
    // A change takes a few milliseconds: a jump would click.
    const float step = (target - channel._heard) / static_cast<float>(std::min<std::size_t>(frames, 256));
    for (std::size_t i = 0; i < frames; ++i, ++channel._place) {
        if (channel._place >= length) {
            if (!isWhole) break;  // the rest is on its way
            if (channel._repeats <= 0) {
                channel._isOver = true;
                return;
            }
            --channel._repeats;
            channel._place = 0;
        }
        if (i < 256) channel._heard += step;
        const std::size_t place = channel._place * (right + 1);
        samples[2 * i] += clip[place] * channel._heard;
        samples[2 * i + 1] += clip[place + right] * channel._heard;
    }
    channel._heard = target;
    channel._isOver = channel._isStopped;
}
