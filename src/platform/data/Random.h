#pragma once

#include <cstdint>
#include <random>

// The general random source, for all that is only seen and heard. The play's rules have generators of their own.
class Random {
public:
    static Random& instance();

    Random();
    double next();  // in [0, 1)
    double between(double low, double high) { return low + (high - low) * next(); }
    void seed(std::uint64_t seed);

private:
    std::mt19937_64 _engine;
};
