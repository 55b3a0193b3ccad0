#pragma once

#include <map>
#include <string>
#include <vector>

#include "Layer.h"

// How a note sounds: one or several layers at once.
class Instrument {
public:
    explicit Instrument(const std::string& description);  // "sines partials=… + noise level=…"

    void play(Audio& audio, const Note& note) const;

private:
    std::vector<std::unique_ptr<Layer>> _layers;
};

using Instruments = std::map<std::string, Instrument>;
Instruments readInstruments(const std::string& path);
