/*
 * Turns the output of a 64-bit engine into doubles.
 */
#include "platform/data/Random.h"

Random& Random::instance() {
    static Random random;
    return random;
}

Random::Random() : _engine(std::random_device{}()) {}

void Random::seed(std::uint64_t seed) {
    _engine.seed(seed);
}

double Random::next() {
    // 53 bits are what a double holds exactly, so this never rounds up to 1.
    return static_cast<double>(_engine() >> 11) * 0x1p-53;
}
