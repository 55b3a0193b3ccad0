/*
 * Translates the names of notes and chords into half tones and hertz. takeName bites the letter
 * and its sharp or flat off the front of a view, and its callers read what is left: an octave for
 * a note, a kind and perhaps a bass for a chord. A Chord then answers which keys a bass, an
 * arpeggio or a strummed ukulele would play.
 */
#include "Pitch.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <map>
#include <utility>

#include "Lines.h"

namespace {

// Takes a note's name off the front.
int takeName(std::string_view& text) {
    constexpr std::array<int, 7> KEYS{9, 11, 0, 2, 4, 5, 7};  // a to g
    const int letter = text.empty() ? -1 : std::tolower(static_cast<unsigned char>(text.front())) - 'a';
    if (letter < 0 || letter > 6) throw std::runtime_error("'" + std::string(text) + "' is no note");
    text.remove_prefix(1);
    int key = KEYS[static_cast<std::size_t>(letter)];
    if (text.starts_with("#")) {
        ++key;
        text.remove_prefix(1);
    } else if (text.starts_with("b")) {
        --key;
        text.remove_prefix(1);
    }
    // Keeps the key from 0 to 11, so that the root of a chord on cb is 11 and not −1.
    return (key + 12) % 12;
}

}  // namespace

double hertzOf(int halfTone) {
    return 440 * std::pow(2, (halfTone - 69) / 12.0);
}

double hertzOf(std::string_view note) {
    if (std::isdigit(static_cast<unsigned char>(note.front()))) return numberIn(std::string(note));
    const int key = takeName(note);
    // For "a4" the key is 9 and the octave 4: 12 * 5 + 9 = 69, which is 440 hertz.
    return hertzOf(12 * (static_cast<int>(numberIn(std::string(note))) + 1) + key);
}

int Chord::bassTone(int degree) const {
    const int lowest = 36 + bass;  // from c2 up: what is deeper, small speakers swallow
    if (degree == 1) return lowest;
    if (degree == 8) return lowest + 12;
    // Over another bass than the root the nearest tone of the chord serves.
    const int wanted = degree == 3 ? 4 : 7;
    // For C/E and degree 3 the tones lie 8, 0 and 3 above the bass; 3 is nearest to the wanted 4,
    // so the g at 40 + 3 = 43 is played. On a tie the tone listed first stays.
    int best = 12;
    for (const int tone : tones) {
        const int above = (root + tone - bass + 12) % 12;
        if (std::abs(above - wanted) < std::abs(best - wanted)) best = above;
    }
    return lowest + best;
}

int Chord::tone(int number) const {
    const int size = static_cast<int>(tones.size()), index = number - 1;
    const int lowest = 55 + (root + 5) % 12;  // from g3 up
    // Past the last tone it begins again an octave up: the 4th of a C major chord is 60 + 0 + 12 =
    // 72. Numbers must be 1 or more, or the index is negative.
    return lowest + tones[static_cast<std::size_t>(index % size)] + 12 * (index / size);
}

std::vector<int> Chord::strings() const {
    std::vector<int> played;
    // The open strings, each raised fret by fret to the next tone of the chord. Am moves only the
    // first, from 67 to 69. The search ends because each kind of chord contains its root.
    for (int open : {67, 60, 64, 69}) {
        const auto fits = [&](int tone) {
            return std::ranges::any_of(tones, [&](int above) { return (tone - root - above) % 12 == 0; });
        };
        while (!fits(open)) ++open;
        played.push_back(open);
    }
    return played;
}

Chord readChord(std::string_view name) {
    static const std::map<std::string_view, std::vector<int>> KINDS{
        {"", {0, 4, 7}},         {"m", {0, 3, 7}},         {"7", {0, 4, 7, 10}},   {"m7", {0, 3, 7, 10}},
        {"maj7", {0, 4, 7, 11}}, {"6", {0, 4, 7, 9}},      {"m6", {0, 3, 7, 9}},   {"add9", {0, 4, 7, 14}},
        {"sus4", {0, 5, 7}},     {"7sus4", {0, 5, 7, 10}}, {"dim", {0, 3, 6}},     {"dim7", {0, 3, 6, 9}},
        {"aug", {0, 4, 8}},      {"9", {0, 4, 10, 14}},    {"m9", {0, 3, 10, 14}},
    };
    const std::string whole(name);
    Chord chord;
    // This shortens name, so whole was copied before for the message. "C/E" leaves "/E": the kind
    // before the slash is empty, which means major.
    chord.root = chord.bass = takeName(name);
    const std::size_t slash = name.find('/');
    if (slash != name.npos) {
        std::string_view bass = name.substr(slash + 1);
        chord.bass = takeName(bass);
    }
    const auto kind = KINDS.find(name.substr(0, slash));
    if (kind == KINDS.end()) throw std::runtime_error("'" + whole + "' is no chord");
    chord.tones = kind->second;
    return chord;
}
