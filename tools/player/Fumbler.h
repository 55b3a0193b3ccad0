#pragma once

#include "platform/data/Random.h"
#include "platform/drawing/Geometry.h"

// Touches a play without sense: chains, taps, keys and interruptions at any moment.
class Fumbler {
public:
    explicit Fumbler(unsigned seed) { _random.seed(seed); }

    // Plays the stage again and again, each time to another sudden end. False when a play got stuck: after the fumbling a
    // person has to be able to play on.
    bool fumble(int level, int touches);

private:
    void act();
    int below(int limit) { return static_cast<int>(_random.between(0, limit)); }
    Point anywhere() { return {below(640) * 1.0, below(960) * 1.0}; }
    std::vector<Point> walk();  // over the field

    Random _random;
};
