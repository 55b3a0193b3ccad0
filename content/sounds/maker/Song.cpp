/*
 * Walks through the sections in order, bar by bar, and plays the parts of each bar over one
 * another. A word of a bar becomes one or several notes, placed by timeOf, weighted by accent and
 * chosen with the chord of that moment. The notes go into one of two recordings: _room receives
 * the repeats and the echo, _dry is mixed in afterwards. One random generator moves all notes a
 * little, so the order of playing is part of the result.
 */
#include "Song.h"

#include <sstream>

#include "Noise.h"
#include "Pitch.h"

namespace {

constexpr int EIGHTHS = 8;

// Good for one play only, since that gives its recording away. It refers to the text and the
// instruments, which must live as long as it does.
class Player {
public:
    Player(const SongText& text, const Instruments& instruments)
        : _text(text), _instruments(instruments), _barSeconds(4 * 60 / head("tempo", 120)), _swing(head("swing", 0)) {}

    Audio play() {
        double start = 0;
        for (const std::string& name : _text.order) {
            const SongText::Section& section = entry(_text.sections, name);
            // The first part of a section sets how many bars it has and which chords the others
            // follow, so the chords line must come first.
            const std::vector<SongText::Bar>& chords = section.front().bars;
            for (std::size_t bar = 0; bar < chords.size(); ++bar) {
                for (const SongText::Part& part : section) {
                    part.place.run([&] { playBar(part, bar, chords[bar], start); });
                }
                start += _barSeconds;
            }
        }
        // Three sixteenths of a bar: at tempo 120 a bar takes 2 seconds and this 0.375.
        const double dottedEighth = _barSeconds * 3 / 16;
        if (head("repeat", 0) > 0) _room.addRepeats(dottedEighth, head("repeat", 0));
        if (head("echo", 0) > 0) _room.addEcho(1.1, head("echo", 0));
        // Comes after the repeats and the echo, which would otherwise catch the dry parts too.
        _room.add(_dry);
        // The length is that of the bars alone, without the tails that ring on after the last one.
        _room.wrap(static_cast<std::size_t>(std::llround(start * RATE)));
        return std::move(_room);
    }

private:
    double head(const std::string& name, double missing) const {
        const auto found = _text.head.find(name);
        return found == _text.head.end() ? missing : found->second;
    }

    // The second of two eighths comes a little late, and what lies between moves along.
    double timeOf(double share) const {
        // With a swing of 0.2 the eighth at 0.125 of the bar moves to 0.15, while 0 and 0.25 stay
        // where they are. Pairs keep their length, so bars do too.
        const double pairs = share * EIGHTHS / 2, inPair = pairs - std::floor(pairs);
        const double bent = inPair < 0.5 ? inPair * (1 + _swing) : 1 - (1 - inPair) * (1 - _swing);
        return (std::floor(pairs) + bent) * 2 / EIGHTHS;
    }

    void playBar(const SongText::Part& part, std::size_t number, const SongText::Bar& chords, double start) {
        if (part.kind == "chords") return;
        const SongText::Bar& bar = part.bars[number % part.bars.size()];
        const auto steps = static_cast<double>(bar.size());
        for (std::size_t i = 0; i < bar.size(); ++i) {
            if (bar[i] == "." || bar[i] == "-") continue;
            // A note is held by the dashes right after it, up to the end of the bar at most; a
            // dash that opens a bar plays nothing.
            std::size_t length = 1;
            while (i + length < bar.size() && bar[i + length] == "-") ++length;
            const double from = static_cast<double>(i) / steps, to = static_cast<double>(i + length) / steps;
            // Steps and chords may differ in number: of 8 steps over 2 chords, step 5 lies at
            // 0.625 and gets chord 1, counted from 0. A held note keeps the chord it began with.
            const Chord chord = readChord(chords[static_cast<std::size_t>(from * static_cast<double>(chords.size()))]);
            const double time = start + timeOf(from) * _barSeconds;
            playWord(part, bar[i], chord, time, (timeOf(to) - timeOf(from)) * _barSeconds, accent(from));
        }
    }

    // Beats are stronger than what lies between them, the first one most.
    static double accent(double share) {
        const double beat = share * 4;
        if (share == 0) return 1.06;
        // The share is taken before the swing bends it, so a late eighth still counts as one:
        // 0.125 gives half a beat and 0.9, 0.0625 a quarter and 0.82.
        return beat == std::floor(beat) ? 0.98 : beat * 2 == std::floor(beat * 2) ? 0.9 : 0.82;
    }

    void playWord(const SongText::Part& part, const std::string& word, const Chord& chord, double time, double length,
                  double accent) {
        const auto note = [&](double hertz, double late, double volume) {
            // Nobody plays like a clock.
            const double at = std::max(0.0, time + late + 0.003 * _hand.next());
            const double loud = part.volume * volume * accent * (1 + 0.07 * _hand.next());
            entry(_instruments, part.instrument)
                .play(part.isDry ? _dry : _room, {at, length * 0.94, hertz, hertz, loud, part.pan});
        };
        if (part.kind == "notes") {
            std::istringstream notes(word);
            for (std::string one; std::getline(notes, one, ',');) note(hertzOf(one), 0, 1);
        } else if (part.kind == "drum") {
            note(hertzOf("c4"), 0, word == "o" ? 0.45 : 1);
        } else if (part.kind == "bass") {
            note(hertzOf(chord.bassTone(static_cast<int>(numberIn(word)))), 0, 1);
        } else if (part.kind == "arp") {
            note(hertzOf(chord.tone(static_cast<int>(numberIn(word)))), 0, 1);
        } else if (part.kind == "strum") {
            const std::vector<int> strings = chord.strings();
            for (std::size_t i = 0; i < strings.size(); ++i) {
                const bool isUp = word == "u";
                // The strings follow each other by 11 milliseconds. Down, the last comes 33 late;
                // up, the order turns round and string 0 is left out.
                const double late = 0.011 * static_cast<double>(isUp ? strings.size() - 1 - i : i);
                if (!isUp || i > 0) note(hertzOf(strings[i]), late, isUp ? 0.6 : 1);
            }
        } else {
            throw std::runtime_error("there is no part '" + part.kind + "'");
        }
    }

    // Must stay declared before _barSeconds and _swing: members are set up in this order, and
    // head() reads _text for both.
    const SongText& _text;
    const Instruments& _instruments;
    double _barSeconds, _swing;
    Audio _room, _dry;
    Noise _hand{1};
};

}  // namespace

Audio playSong(const SongText& text, const Instruments& instruments) {
    return Player(text, instruments).play();
}
