#pragma once

#include "Instrument.h"
#include "Lines.h"

// The short sounds of a text. Each begins with [id], "echo" for its room, "loud 1.5" for more than its share, and "like
// other 3" for the same, so many half tones higher; then come its notes: seconds, instrument, pitch or from>to, length,
// volume, and a side from −1 to 1. "many 60 0 1.5 hand 900>2300 0.03 1" strews 60 of them over a time and a range.
struct Effect {
    struct Line {
        std::string text;
        Place place;
    };

    std::vector<Line> lines;
    double echo = 0;
    double loud = 1;
    int higher = 0;
};
using Effects = std::map<std::string, Effect>;

Effects readEffects(const std::string& path);
Audio playEffect(const Effect& effect, const Instruments& instruments);
