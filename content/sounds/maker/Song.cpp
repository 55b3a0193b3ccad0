#include "Song.h"

#include <cmath>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "Pitch.h"

namespace {

using Bar = std::vector<std::string>;

struct Part {
    std::string kind;
    std::string instrument;
    double volume = 1;
    double pan = 0;
    std::vector<Bar> bars;
};
using Section = std::vector<Part>;

std::vector<Bar> readBars(const std::string& text) {
    std::vector<Bar> bars;
    std::istringstream all(text);
    for (std::string bar; std::getline(all, bar, '|');) {
        std::istringstream words(bar);
        Bar steps;
        for (std::string word; words >> word;) steps.push_back(word);
        if (!steps.empty()) bars.push_back(std::move(steps));
    }
    return bars;
}

class Player {
public:
    Player(const std::string& path, const Instruments& instruments) : _instruments(instruments) { read(path); }

    Audio play() {
        Audio audio;
        double start = 0;
        const double barSeconds = 4 * 60 / _tempo;
        for (const std::string& name : _order) {
            const Section& section = _sections.at(name);
            const std::vector<Bar>& chords = section.front().bars;
            for (std::size_t bar = 0; bar < chords.size(); ++bar) {
                for (const Part& part : section) playBar(audio, part, bar, chords[bar], start, barSeconds);
                start += barSeconds;
            }
        }
        if (_echo > 0) audio.addEcho(1.1, _echo);
        audio.wrap(static_cast<std::size_t>(std::llround(start * RATE)));
        return audio;
    }

private:
    void read(const std::string& path) {
        std::ifstream file(path);
        if (!file) throw std::runtime_error("can't read " + path);
        std::string section;
        for (std::string line; std::getline(file, line);) {
            if (line.empty() || line.front() == '#') continue;
            std::istringstream words(line);
            if (line.front() == '[') {
                section = line.substr(1, line.find(']') - 1);
            } else if (section.empty()) {
                std::string name;
                words >> name;
                if (name == "tempo") words >> _tempo;
                if (name == "echo") words >> _echo;
                if (name == "swing") words >> _swing;
                for (std::string one; name == "order" && words >> one;) _order.push_back(one);
            } else {
                const std::size_t colon = line.find(':');
                std::istringstream head(line.substr(0, colon));
                Part part;
                head >> part.kind >> part.instrument >> part.volume >> part.pan;
                part.bars = readBars(line.substr(colon + 1));
                _sections[section].push_back(std::move(part));
            }
        }
    }

    // Off-beats come a little late.
    double timeOf(double share) const {
        const double eighths = share * 8;
        const bool isOff = static_cast<int>(std::floor(eighths + 0.001)) % 2 == 1;
        return share + (isOff ? _swing / 8 : 0);
    }

    void playBar(Audio& audio, const Part& part, std::size_t number, const Bar& chords, double start, double seconds) {
        if (part.kind == "chords") return;
        const Bar& bar = part.bars[number % part.bars.size()];
        const double step = seconds / static_cast<double>(bar.size());
        for (std::size_t i = 0; i < bar.size(); ++i) {
            const std::string& word = bar[i];
            if (word == "." || word == "-") continue;
            std::size_t length = 1;
            while (i + length < bar.size() && bar[i + length] == "-") ++length;
            const double share = static_cast<double>(i) / static_cast<double>(bar.size());
            const Chord chord = readChord(chords[static_cast<std::size_t>(share * static_cast<double>(chords.size()))]);
            playWord(audio, part, word, chord, start + timeOf(share) * seconds, static_cast<double>(length) * step);
        }
    }

    void playWord(Audio& audio, const Part& part, const std::string& word, const Chord& chord, double time, double length) {
        const Instrument& instrument = _instruments.at(part.instrument);
        const auto note = [&](double hertz, double at, double volume) {
            instrument.play(audio, at, length * 0.94, hertz, hertz, part.volume * volume, part.pan);
        };
        if (part.kind == "notes") {
            std::istringstream notes(word);
            for (std::string one; std::getline(notes, one, ',');) note(hertzOf(one), time, 1);
        } else if (part.kind == "drum") {
            note(hertzOf("c4"), time, word == "o" ? 0.45 : 1);
        } else if (part.kind == "bass") {
            const int degree = std::stoi(word);
            const int root = 36 + (chord.bass >= 5 ? chord.bass - 12 : chord.bass);
            const int above = degree == 8 ? 12 : degree == 5 ? chord.tones[2] : degree == 3 ? chord.tones[1] : 0;
            note(hertzOf(root + above), time, 1);
        } else if (part.kind == "strum") {
            const int lowest = word == "u" ? 1 : 0;
            for (std::size_t i = static_cast<std::size_t>(lowest); i < chord.tones.size(); ++i) {
                int tone = 60 + chord.root + chord.tones[i];
                while (tone > 71) tone -= 12;
                note(hertzOf(tone), time + 0.012 * static_cast<double>(i), word == "u" ? 0.6 : 1);
            }
        } else {
            throw std::runtime_error("no such part: " + part.kind);
        }
    }

    const Instruments& _instruments;
    double _tempo = 120;
    double _echo = 0.2;
    double _swing = 0;
    std::vector<std::string> _order;
    std::map<std::string, Section> _sections;
};

}  // namespace

Audio playSong(const std::string& path, const Instruments& instruments) {
    return Player(path, instruments).play();
}
