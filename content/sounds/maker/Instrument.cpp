#include "Instrument.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <numbers>
#include <random>
#include <sstream>
#include <stdexcept>

// "partials=1:1:0.5,4:0.3:0.1 attack=0.01 release=0.1 noise=0.1 vibrato=5:0.004 …"
Instrument::Instrument(const std::string& description) {
    std::istringstream words(description);
    for (std::string word; words >> word;) {
        const std::size_t equals = word.find('=');
        if (equals == std::string::npos) throw std::runtime_error("an instrument has no such thing as " + word);
        const std::string name = word.substr(0, equals);
        std::istringstream rest(word.substr(equals + 1));
        if (name != "partials") {
            rest >> _values[name];
            continue;
        }
        for (std::string partial; std::getline(rest, partial, ',');) {
            std::istringstream numbers(partial);
            Partial one{};
            char colon = 0;
            numbers >> one.ratio >> colon >> one.level >> colon >> one.decay;
            _partials.push_back(one);
        }
    }
}

double Instrument::value(const std::string& name, double missing) const {
    const auto found = _values.find(name);
    return found == _values.end() ? missing : found->second;
}

double Instrument::envelope(double time, double length) const {
    const double attack = value("attack", 0.003), release = value("release", 0.05);
    const double in = std::min(1.0, time / attack);
    const double out = time < length ? 1 : std::max(0.0, 1 - (time - length) / release);
    return in * out * out;
}

void Instrument::play(Audio& audio, double start, double length, double fromHertz, double toHertz, double volume,
                      double pan) const {
    for (const Partial& partial : _partials) addPartial(audio, partial, start, length, fromHertz, toHertz, volume, pan);
    if (value("noise", 0) > 0) addNoise(audio, start, length, fromHertz, toHertz, volume * value("noise", 0), pan);
}

void Instrument::addPartial(Audio& audio, const Partial& partial, double start, double length, double fromHertz,
                            double toHertz, double volume, double pan) const {
    const double total = length + value("release", 0.05);
    const auto count = static_cast<std::size_t>(total * RATE), first = static_cast<std::size_t>(start * RATE);
    const double drop = value("drop", 0), dropTime = value("dropTime", 0.03);  // begins so many times higher
    const double vibrato = value("vibrato", 0), vibratoHertz = value("vibratoHertz", 5.5);
    const double detune = value("detune", 0);
    for (const double side : detune > 0 ? std::vector<double>{-1, 1} : std::vector<double>{0}) {
        double phase = side * 0.7;
        const double level = volume * partial.level * (side == 0 ? 1 : 0.6);
        for (std::size_t i = 0; i < count; ++i) {
            const double time = static_cast<double>(i) / RATE;
            const double glide = fromHertz == toHertz ? fromHertz : fromHertz * std::pow(toHertz / fromHertz, time / total);
            double hertz = glide * partial.ratio * (1 + side * detune);
            if (drop > 0) hertz *= 1 + drop * std::exp(-time / dropTime);
            if (vibrato > 0) {
                const double depth = vibrato * std::min(1.0, time / 0.25);
                hertz *= 1 + depth * std::sin(2 * std::numbers::pi * vibratoHertz * time);
            }
            if (hertz > 16000) break;
            phase += 2 * std::numbers::pi * hertz / RATE;
            const double loud = level * std::exp(-time / partial.decay) * envelope(time, length);
            if (time > 0.02 && loud < 1e-5) break;
            audio.add(first + i, std::sin(phase) * loud, pan + side * value("width", 0));
        }
    }
}

void Instrument::addNoise(Audio& audio, double start, double length, double fromHertz, double toHertz, double volume,
                          double pan) const {
    std::minstd_rand random(static_cast<unsigned>(start * 1000) + 7);
    std::uniform_real_distribution<double> between(-1, 1);
    const double total = length + value("release", 0.05), decay = value("noiseDecay", 0.1);
    const double ratio = value("noiseRatio", 1), narrow = value("narrow", 1);
    const auto count = static_cast<std::size_t>(total * RATE), first = static_cast<std::size_t>(start * RATE);
    double low = 0, band = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const double time = static_cast<double>(i) / RATE;
        const double hertz = std::min(11000.0, ratio * fromHertz * std::pow(toHertz / fromHertz, time / total));
        const double speed = 2 * std::sin(std::numbers::pi * hertz / RATE);
        low += speed * band;
        band += speed * (between(random) - low - narrow * band);
        const double loud = volume * std::exp(-time / decay) * envelope(time, length);
        audio.add(first + i, band * loud, pan);
    }
}

Instruments readInstruments(const std::string& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error("can't read " + path);
    Instruments instruments;
    for (std::string line; std::getline(file, line);) {
        if (line.empty() || line.front() == '#') continue;
        const std::size_t space = line.find_first_of(" \t");
        instruments.emplace(line.substr(0, space), Instrument(line.substr(space)));
    }
    return instruments;
}
