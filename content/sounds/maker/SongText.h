#pragma once

#include <vector>

#include "Lines.h"

// A piece of music as it is written. The head gives `tempo` (beats a minute), `order` of the sections, `echo`, `repeat`,
// `swing` and, where the game plays it softer or louder than it is, the `volume` that makes up for that. A section begins
// with [name]; its lines are "part instrument volume pan: bar | bar | …", and a bar is cut into as many equal steps as it
// has words:
//   chords  the chord of each step; it says what the patterns below mean
//   notes   "e5" begins a note, "-" holds it, "." is silence; "e5,g5" are two at once
//   strum   "x" plays the whole chord, "u" its upper strings softly
//   arp     "1", "2", "3" … climb the tones of the chord
//   bass    "1", "3", "5", "8" are tones of the chord, from the bass up
//   drum    "x" hits, "o" hits softly
// A part with fewer bars than the chords begins again. "dry" after the pan keeps it out of the echo.
struct SongText {
    using Bar = std::vector<std::string>;
    struct Part {
        std::string kind;
        std::string instrument;
        double volume = 1;
        double pan = 0;
        bool isDry = false;
        std::vector<Bar> bars;
        Place place = {};
    };
    using Section = std::vector<Part>;

    explicit SongText(const std::string& path);

    std::map<std::string, double> head;
    std::vector<std::string> order;
    std::map<std::string, Section> sections;

private:
    void readHead(const std::string& line);
    static Part readPart(const std::string& line);
};
