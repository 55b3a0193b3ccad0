#include "Pitch.h"

#include <array>
#include <cctype>
#include <cmath>
#include <stdexcept>
#include <utility>

namespace {

// Takes a note's name off the front.
int takeName(std::string_view& text) {
    constexpr std::array<int, 7> KEYS{9, 11, 0, 2, 4, 5, 7};  // a to g
    const int letter = text.empty() ? -1 : std::tolower(static_cast<unsigned char>(text.front())) - 'a';
    if (letter < 0 || letter > 6) throw std::runtime_error("no note: " + std::string(text));
    text.remove_prefix(1);
    int key = KEYS[static_cast<std::size_t>(letter)];
    if (text.starts_with("#")) {
        ++key;
        text.remove_prefix(1);
    } else if (text.starts_with("b")) {
        --key;
        text.remove_prefix(1);
    }
    return (key + 12) % 12;
}

}  // namespace

double hertzOf(int halfTone) {
    return 440 * std::pow(2, (halfTone - 69) / 12.0);
}

double hertzOf(std::string_view note) {
    if (std::isdigit(static_cast<unsigned char>(note.front()))) return std::stod(std::string(note));
    const int key = takeName(note);
    return hertzOf(12 * (std::stoi(std::string(note)) + 1) + key);
}

Chord readChord(std::string_view name) {
    static const std::array<std::pair<std::string_view, std::vector<int>>, 11> KINDS{{{"", {0, 4, 7}},
                                                                                      {"m", {0, 3, 7}},
                                                                                      {"7", {0, 4, 7, 10}},
                                                                                      {"m7", {0, 3, 7, 10}},
                                                                                      {"maj7", {0, 4, 7, 11}},
                                                                                      {"6", {0, 4, 7, 9}},
                                                                                      {"m6", {0, 3, 7, 9}},
                                                                                      {"add9", {0, 4, 7, 14}},
                                                                                      {"sus4", {0, 5, 7}},
                                                                                      {"7sus4", {0, 5, 7, 10}},
                                                                                      {"dim", {0, 3, 6}}}};
    const std::string whole(name);
    Chord chord{};
    chord.root = chord.bass = takeName(name);
    const std::size_t slash = name.find('/');
    if (slash != name.npos) {
        std::string_view bass = name.substr(slash + 1);
        chord.bass = takeName(bass);
    }
    const std::string_view kind = name.substr(0, slash);
    for (const auto& [known, tones] : KINDS) {
        if (known == kind) {
            chord.tones = tones;
            return chord;
        }
    }
    throw std::runtime_error("no chord: " + whole);
}
