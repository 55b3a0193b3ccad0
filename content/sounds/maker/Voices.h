#pragma once

#include "Audio.h"

// One spoken line: the kana, and how the character speaks.
struct Speaker {
    std::string voice;  // of the speech program
    int pitch = 50;     // 0 to 99
    int range = 100;    // of the tune of the speech, in percent
    int speed = 160;    // words a minute
    double size = 1;    // of the body: below 1 the voice is brighter
};

Audio speak(const Speaker& speaker, const std::string& kana, const std::string& scratchFile);
