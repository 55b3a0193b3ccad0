#pragma once

#include <algorithm>
#include <cstddef>
#include <string>
#include <vector>

constexpr double RATE = 44100;

// Left and right side of a sound on its way to a file.
struct Audio {
    std::vector<float> left, right;

    void add(std::size_t place, double value, double pan) {  // from −1, left, to 1
        if (place >= left.size()) {
            left.resize(place + 1);
            right.resize(place + 1);
        }
        left[place] += static_cast<float>(value * std::min(1.0, 1 - pan));
        right[place] += static_cast<float>(value * std::min(1.0, 1 + pan));
    }
    std::size_t size() const { return left.size(); }
    void resize(std::size_t size) {
        left.resize(size);
        right.resize(size);
    }

    void add(const Audio& other);
    void addEcho(double seconds, double share);     // a room of that size
    void addRepeats(double seconds, double share);  // from side to side, weaker and weaker
    void wrap(std::size_t length);                  // what rings on after the end sounds at the beginning
    void normalise(double loudness);                // to a root mean square of its loud part, without clipping
    void normaliseMusic(double lufs);               // the same to a loudness of the whole
    void cutEnd();                                  // what nobody hears any more
    void fadeEnds();                                // a click can't remain

private:
    void amplify(double gain);
};

// With a quality from 0 to 1. The same sound always becomes the same file, to the last bit.
void writeOgg(const std::string& path, const Audio& audio, bool isMono, double quality);
Audio readWave(const std::string& path);

// How loud a piece of music is to the ear, in LUFS (ITU-R BS.1770): silence and its quiet passages don't count.
double loudnessOf(const Audio& music);
