#include "Effects.h"

#include <cmath>
#include <random>
#include <sstream>

#include "Pitch.h"

Effects readEffects(const std::string& path) {
    Effects effects;
    Effect* effect = nullptr;
    readLines(path, [&](const std::string& line, const Place& place) {
        std::istringstream words(line);
        std::string first;
        words >> first;
        if (line.front() == '[') {
            effect = &effects[line.substr(1, line.find(']') - 1)];
        } else if (!effect) {
            throw std::runtime_error("a sound begins with its [id]");
        } else if (first == "echo") {
            words >> effect->echo;
        } else if (first == "loud") {
            words >> effect->loud;
        } else if (first == "like") {
            std::string other;
            int higher = 0;
            words >> other >> higher;
            *effect = entry(effects, other);
            effect->higher += higher;
        } else {
            effect->lines.push_back({line, place});
        }
    });
    return effects;
}

namespace {

// All at once and none like another, weaker toward the end: applause, rain, shards.
void playMany(std::istringstream& words, Audio& audio, const Instruments& instruments, double raise) {
    int count = 0;
    double from = 0, to = 1, length = 0.1, volume = 1;
    std::string instrument, pitches;
    if (!(words >> count >> from >> to >> instrument >> pitches >> length >> volume)) {
        throw std::runtime_error("a number, a time, its end, an instrument, a pitch, a length and a volume are needed");
    }
    const std::size_t arrow = pitches.find('>');
    const double low = hertzOf(pitches.substr(0, arrow)), high = hertzOf(pitches.substr(arrow + 1));
    std::minstd_rand random(static_cast<unsigned>(count));
    std::uniform_real_distribution<double> any(0, 1);
    for (int i = 0; i < count; ++i) {
        const double share = std::pow(any(random), 1.3), pitch = raise * low * std::pow(high / low, any(random));
        const double loud = volume * (0.5 + any(random)) * (1 - 0.8 * share);
        entry(instruments, instrument)
            .play(audio, {from + (to - from) * share, length, pitch, pitch, loud, 1.6 * any(random) - 0.8});
    }
}

void playLine(const std::string& line, Audio& audio, const Instruments& instruments, double raise) {
    std::istringstream words(line);
    if (line.starts_with("many")) {
        words.ignore(4);
        return playMany(words, audio, instruments, raise);
    }
    double time = 0, length = 0.1, volume = 1, pan = 0;
    std::string instrument, pitch;
    if (!(words >> time >> instrument >> pitch >> length >> volume)) {
        throw std::runtime_error("a time, an instrument, a pitch, a length and a volume are needed");
    }
    words >> pan;
    const std::size_t arrow = pitch.find('>');
    const double from = hertzOf(pitch.substr(0, arrow)) * raise;
    const double to = arrow == std::string::npos ? from : hertzOf(pitch.substr(arrow + 1)) * raise;
    entry(instruments, instrument).play(audio, {time, length, from, to, volume, pan});
}

}  // namespace

Audio playEffect(const Effect& effect, const Instruments& instruments) {
    Audio audio;
    const double raise = std::pow(2, effect.higher / 12.0);
    for (const auto& [text, place] : effect.lines) place.run([&] { playLine(text, audio, instruments, raise); });
    if (effect.echo > 0) audio.addEcho(0.7, effect.echo);
    return audio;
}
