#pragma once

#include <random>

// Numbers from −1 to 1 by chance, the same for the same seed. A standard distribution computes two logarithms for each.
class Noise {
public:
    explicit Noise(unsigned seed) : _random(seed) {}

    double next() {
        constexpr double NUMBERS = std::minstd_rand::max();
        const double low = _random() - 1.0, high = _random() - 1.0;
        return 2 * ((low + high * NUMBERS) / (NUMBERS * NUMBERS)) - 1;
    }

private:
    std::minstd_rand _random;
};
