#pragma once

#include "Instrument.h"

// Plays a piece of music from its text. The head gives `tempo` (beats a minute), `order` of the sections, `echo` and
// `swing`. A section begins with [name]; its lines are "part instrument volume pan: bar | bar | …", and a bar is cut into
// as many equal steps as it has words:
//   chords  the chord of each step; it says what the patterns below mean
//   notes   "e5" begins a note, "-" holds it, "." is silence; "e5,g5" are two at once
//   strum   "x" plays the whole chord, "u" its upper tones softly
//   bass    "1", "3", "5", "8" are tones of the chord, from the bass up
//   drum    "x" hits, "o" hits softly
// A part with fewer bars than the chords begins again.
Audio playSong(const std::string& path, const Instruments& instruments);
