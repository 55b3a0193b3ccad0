/*
 * Builds a tone from one or more saw waves, each with its own pitch, filter and place between the
 * sides. play spreads the voices from side −1 to 1, and add runs one of them through the whole
 * note. Phases count in turns from 0 to 1, and step is the part of a turn made in one sample.
 */
#include "SawLayer.h"

#include <numbers>

namespace {

constexpr double HIGHEST_CUTOFF = 8000;  // the filter runs away a little above

// A falling edge between two samples, rounded so that nothing folds back.
double edge(double phase, double step) {
    // On both sides of the jump the correction brings the wave to 0: at phase 0 it is −1 − (−1),
    // and just before 1 it is 1 − 1.
    if (phase < step) {
        const double t = phase / step;
        return t + t - t * t - 1;
    }
    if (phase > 1 - step) {
        const double t = (phase - 1) / step;
        return t * t + t + t + 1;
    }
    return 0;
}

double saw(double phase, double step) {
    return 2 * phase - 1 - edge(phase, step);
}

}  // namespace

SawLayer::SawLayer(const Settings& settings)
    : Layer(settings), _voices(settings.number("voices", 1)), _detune(settings.number("detune", 0.004)),
      _width(settings.number("width", 0.4)), _pulse(settings.number("pulse", 0)), _cutoff(settings.number("cutoff", 6)),
      _sweep(settings.number("sweep", 0)), _sweepTime(settings.number("sweepTime", 0.1)),
      _damping(settings.number("damping", 1.2)) {}

double SawLayer::wave(double phase, double step) const {
    // The difference of two shifted saws is flat with two levels; a pulse of 0.5 gives −1 and 1, a
    // square wave.
    return _pulse > 0 ? saw(phase, step) - saw(std::fmod(phase + _pulse, 1), step) : saw(phase, step);
}

void SawLayer::play(Audio& audio, const Note& note) const {
    // Three voices get the sides −1, 0 and 1. A single one gets 0, which also avoids dividing by
    // 0.
    for (double voice = 0; voice < _voices; ++voice) add(audio, note, _voices > 1 ? 2 * voice / (_voices - 1) - 1 : 0);
}

void SawLayer::add(Audio& audio, const Note& note, double side) const {
    const std::size_t first = firstSample(note), count = numSamples(note);
    // Detuned voices add up in power rather than in height, hence the square root: four of them
    // are each played at half the level.
    const double level = _level * note.volume / std::sqrt(_voices) * 0.5;
    // Voices start at different points of the wave, 0, 0.37 and 0.74 for three, so that their
    // edges don't fall together.
    double phase = std::fmod(0.37 * (side + 1), 1), low = 0, band = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const double time = static_cast<double>(i) / RATE;
        const double pitch = hertz(note, time) * (1 + side * _detune);
        const double step = pitch / RATE;
        phase = std::fmod(phase + step, 1);
        const double cutoff = std::min(HIGHEST_CUTOFF, pitch * _cutoff * (1 + _sweep * std::exp(-time / _sweepTime)));
        const double speed = 2 * std::sin(std::numbers::pi * cutoff / RATE);
        low += speed * band;
        band += speed * (wave(phase, step) - low - _damping * band);
        audio.add(first + i, low * level * envelope(time, note.length), note.pan + side * _width);
    }
}
