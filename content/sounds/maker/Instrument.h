#pragma once

#include <map>
#include <string>
#include <vector>

#include "Audio.h"

// How a note sounds: partials that die away each at its own pace, a little noise, and an envelope over all.
class Instrument {
public:
    explicit Instrument(const std::string& description);

    // Adds a note to the sound. The pitch glides from one frequency to the other.
    void play(Audio& audio, double start, double length, double fromHertz, double toHertz, double volume, double pan) const;

private:
    struct Partial {
        double ratio, level, decay;  // the decay in seconds, to a third
    };
    double value(const std::string& name, double missing) const;
    void addPartial(Audio& audio, const Partial& partial, double start, double length, double fromHertz, double toHertz,
                    double volume, double pan) const;
    void addNoise(Audio& audio, double start, double length, double fromHertz, double toHertz, double volume, double pan) const;
    double envelope(double time, double length) const;

    std::map<std::string, double> _values;
    std::vector<Partial> _partials;
};

using Instruments = std::map<std::string, Instrument>;
Instruments readInstruments(const std::string& path);
