#include "platform/data/Random.h"

Random& Random::instance() {
    static Random random;
    return random;
}

double Random::next() {
    return static_cast<double>(_engine() >> 11) * 0x1p-53;
}
