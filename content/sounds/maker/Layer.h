#pragma once

#include <cmath>
#include <memory>

#include "Audio.h"
#include "Settings.h"

// Seconds and hertz; the pitch glides from one frequency to the other.
struct Note {
    double start, length, fromHertz, toHertz, volume, pan;
};

// One way of making a tone. An instrument is made of some.
class Layer {
public:
    explicit Layer(const Settings& settings)
        : _level(settings.number("level", 1)), _attack(settings.number("attack", 0.003)),
          _release(settings.number("release", 0.05)), _decay(settings.number("decay", 0)),
          _sustain(settings.number("sustain", 0)), _late(settings.number("late", 0)),
          _vibrato(settings.number("vibrato", 0)) {}
    virtual ~Layer() = default;

    // "sines", "noise", "string" or "saw"
    static std::unique_ptr<Layer> make(const std::string& kind, const Settings& settings);

    virtual void play(Audio& audio, const Note& note) const = 0;

protected:
    const double _level;

    std::size_t firstSample(const Note& note) const { return static_cast<std::size_t>((note.start + _late) * RATE); }
    std::size_t numSamples(const Note& note) const { return static_cast<std::size_t>((note.length + _release) * RATE); }

    // Rises, falls to what it holds, and dies away after the note's length.
    double envelope(double time, double length) const {
        const double in = time < _attack ? time / _attack : 1;
        const double out = time < length ? 1 : std::max(0.0, 1 - (time - length) / _release);
        const double held =
            _decay > 0 ? _sustain + (1 - _sustain) * std::exp(-std::max(0.0, time - _attack) / _decay) : 1;
        return in * out * out * held;
    }

    double hertz(const Note& note, double time) const {
        double hertz = note.fromHertz;
        if (note.fromHertz != note.toHertz) {
            hertz *= std::pow(note.toHertz / note.fromHertz, time / (note.length + _release));
        }
        return _vibrato > 0 ? hertz * (1 + _vibrato * std::min(1.0, time / 0.3) * std::sin(34 * time)) : hertz;
    }

private:
    double _attack, _release, _decay, _sustain, _late, _vibrato;
};
