#pragma once

#include "Instrument.h"
#include "SongText.h"

// Plays a piece of music, so that its end runs into its beginning.
Audio playSong(const SongText& text, const Instruments& instruments);
