/*
 * Adds up sine waves, one pass over the note for each partial, or two when it is detuned. Without
 * partials the layer is silent.
 */
#include "SineLayer.h"

#include <numbers>
#include <sstream>

SineLayer::SineLayer(const Settings& settings)
    : Layer(settings), _drop(settings.number("drop", 0)), _dropTime(settings.number("dropTime", 0.03)),
      _detune(settings.number("detune", 0)), _width(settings.number("width", 0)) {
    std::istringstream list(settings.text("partials"));
    for (std::string word; std::getline(list, word, ',');) {
        std::istringstream numbers(word);
        Partial partial{};
        char colon = 0;
        // The third number divides the time in add, so it must be above 0.
        numbers >> partial.ratio >> colon >> partial.level >> colon >> partial.decay;
        _partials.push_back(partial);
    }
}

void SineLayer::play(Audio& audio, const Note& note) const {
    for (const Partial& partial : _partials) {
        if (_detune > 0) {
            add(audio, note, partial, -1);
            add(audio, note, partial, 1);
        } else {
            add(audio, note, partial, 0);
        }
    }
}

void SineLayer::add(Audio& audio, const Note& note, const Partial& partial, double side) const {
    const std::size_t first = firstSample(note), count = numSamples(note);
    // Two detuned copies overlap, so each is played at 0.6 of the level.
    const double level = _level * note.volume * partial.level * (side == 0 ? 1 : 0.6);
    double phase = side * 0.7;
    for (std::size_t i = 0; i < count; ++i) {
        const double time = static_cast<double>(i) / RATE;
        double pitch = hertz(note, time) * partial.ratio * (1 + side * _detune);
        if (_drop > 0) pitch *= 1 + _drop * std::exp(-time / _dropTime);
        // This ends the partial for good, even if a falling pitch would bring it back below the
        // limit.
        if (pitch > 16000) return;
        // The phase is summed up step by step because the pitch may change; computed from time
        // alone, the wave would jump.
        phase += 2 * std::numbers::pi * pitch / RATE;
        const double loud = level * std::exp(-time / partial.decay) * envelope(time, note.length);
        // Stops once nothing can be heard. The first tenth of a second is spared, since the attack
        // begins at 0 and would end the partial at once.
        if (time > 0.1 && loud < 1e-5) return;
        audio.add(first + i, std::sin(phase) * loud, note.pan + side * _width);
    }
}
