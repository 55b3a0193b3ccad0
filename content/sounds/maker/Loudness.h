#pragma once

#include "Audio.h"

// How loud a piece of music is to the ear, in LUFS (ITU-R BS.1770): silence and its quiet passages don't count.
double loudnessOf(const Audio& music);
