#pragma once

#include <string>
#include <string_view>
#include <vector>

// "a4" is 440 hertz; "f#3", "bb2". A plain number is a frequency.
double hertzOf(std::string_view note);
double hertzOf(int halfTone);  // counted like the keys of a keyboard, a4 = 69

// "Am7", "C/E", "Fmaj7", "G7sus4". Half tones are counted like the keys of a keyboard.
struct Chord {
    int root = 0;  // 0 = c
    int bass = 0;
    std::vector<int> tones;  // above the root

    int bassTone(int degree) const;    // 1, 3, 5 or 8, from the bass up
    int tone(int number) const;        // from 1 up and up
    std::vector<int> strings() const;  // as a ukulele plays it
};
Chord readChord(std::string_view name);
