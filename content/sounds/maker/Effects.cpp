#include "Effects.h"

#include <cmath>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "Pitch.h"

Effects readEffects(const std::string& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error("can't read " + path);
    Effects effects;
    Effect* effect = nullptr;
    for (std::string line; std::getline(file, line);) {
        if (line.empty() || line.front() == '#') continue;
        std::istringstream words(line);
        std::string first;
        words >> first;
        if (line.front() == '[') {
            effect = &effects[line.substr(1, line.find(']') - 1)];
        } else if (first == "echo") {
            words >> effect->echo;
        } else if (first == "loud") {
            words >> effect->loud;
        } else if (first == "like") {
            std::string other;
            int higher = 0;
            words >> other >> higher;
            *effect = effects.at(other);
            effect->higher += higher;
        } else {
            effect->lines.push_back(line);
        }
    }
    return effects;
}

Audio playEffect(const Effect& effect, const Instruments& instruments) {
    Audio audio;
    const double raise = std::pow(2, effect.higher / 12.0);
    for (const std::string& line : effect.lines) {
        std::istringstream words(line);
        double time = 0, length = 0.1, volume = 1, pan = 0;
        std::string instrument, pitch;
        words >> time >> instrument >> pitch >> length >> volume;
        words >> pan;
        const std::size_t arrow = pitch.find('>');
        const double from = hertzOf(pitch.substr(0, arrow)) * raise;
        const double to = arrow == std::string::npos ? from : hertzOf(pitch.substr(arrow + 1)) * raise;
        instruments.at(instrument).play(audio, time, length, from, to, volume, pan);
    }
    if (effect.echo > 0) audio.addEcho(0.7, effect.echo);
    return audio;
}
