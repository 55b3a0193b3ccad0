/*
 * Imitates a plucked string with a ring of samples as long as one swing. pluck fills the ring with
 * the shape of the string at the start; play goes round it, puts out each value and writes it back
 * a little duller and weaker. So high overtones fade before low ones. The length of the ring fixes
 * the pitch, so only fromHertz counts here, without glide or vibrato.
 */
#include "StringLayer.h"

#include <numbers>

#include "Noise.h"

StringLayer::StringLayer(const Settings& settings)
    : Layer(settings), _ring(settings.number("ring", 1)), _dull(settings.number("dull", 0.4)),
      _bright(settings.number("bright", 8)), _pick(settings.number("pick", 0.2)) {}

std::vector<double> StringLayer::pluck(std::size_t length, unsigned seed) const {
    Noise noise(seed);
    std::vector<double> wave(length);
    // All overtones alike, and no two plucks the same.
    for (double& value : wave) value = 0.2 * noise.next();
    wave[0] += std::sqrt(static_cast<double>(length));
    for (const double overtones : {1.0, _bright}) {  // a string is bent, not struck
        const double share = 1 - std::exp(-2 * std::numbers::pi * overtones / static_cast<double>(length));
        double smooth = 0;
        // The first round only finds the state the filter has at the end; the second starts from
        // it, so the ring closes without a jump.
        for (double value : wave) smooth += (value - smooth) * share;  // so that it ends as it begins
        for (double& value : wave) value = smooth += (value - smooth) * share;
    }
    // Where the finger lies, some overtones can't swing.
    const std::vector<double> before = wave;
    const auto place = static_cast<std::size_t>(_pick * static_cast<double>(length));
    double sum = 0, power = 0;
    // Subtracts the wave shifted by the picking place. With a pick of 0.2 the shift is a fifth of
    // the ring, and every fifth overtone cancels out. Adding length first keeps the unsigned index
    // from going below 0.
    for (std::size_t i = 0; i < length; ++i) sum += wave[i] = before[i] - before[(i + length - place) % length];
    for (double& value : wave) {
        value -= sum / static_cast<double>(length);
        power += value * value;
    }
    // Brings the mean power to 1, so that bright and pick change the color and not the loudness;
    // the tiny addend prevents dividing by 0.
    for (double& value : wave) value /= std::sqrt(power / static_cast<double>(length)) + 1e-9;
    return wave;
}

void StringLayer::play(Audio& audio, const Note& note) const {
    const std::size_t first = firstSample(note), count = numSamples(note);
    const double period = RATE / note.fromHertz - _dull;  // the dulling itself takes that long
    // At 440 hertz and a dull of 0.4 the period is about 99.83 samples, so the ring takes 99 and
    // the tuning filter delays by the remaining 0.83. Taking off 0.1 first keeps that rest between
    // 0.1 and 1.1.
    const auto length = static_cast<std::size_t>(period - 0.1);
    const double rest = period - static_cast<double>(length), tune = (1 - rest) / (1 + rest);
    // A value is weakened once in each swing, so after ring seconds, or fromHertz * _ring swings,
    // a thousandth is left.
    const double loss = std::pow(0.001, 1 / (note.fromHertz * _ring));
    std::vector<double> wave = pluck(length, static_cast<unsigned>(first) % 99991 + 3);
    double last = 0, tunedIn = 0, tunedOut = 0;
    for (std::size_t i = 0; i < count; ++i) {
        double& place = wave[i % length];
        const double value = place;
        const double dulled = (1 - _dull) * value + _dull * last;
        last = value;
        tunedOut = tune * dulled + tunedIn - tune * tunedOut;
        tunedIn = dulled;
        place = tunedOut * loss;
        const double time = static_cast<double>(i) / RATE;
        audio.add(first + i, value * 0.3 * _level * note.volume * envelope(time, note.length), note.pan);
    }
}
