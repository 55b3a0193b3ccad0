#pragma once

#include <string>
#include <string_view>
#include <vector>

// "a4" is 440 hertz; "f#3", "bb2". A plain number is a frequency.
double hertzOf(std::string_view note);
double hertzOf(int halfTone);  // counted like the keys of a keyboard, a4 = 69

// The half tones of a chord above its root, and the bass under it: "Am7", "C/E", "Fmaj7", "G7sus4".
struct Chord {
    int root;  // 0 = c
    int bass;
    std::vector<int> tones;
};
Chord readChord(std::string_view name);
