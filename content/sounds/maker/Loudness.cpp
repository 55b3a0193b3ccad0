/*
 * Measures loudness in stages. Each side goes through two filters that imitate hearing, its
 * squared samples are averaged in steps, and the steps of both sides are added up. Overlapping
 * blocks are built from the steps, and two rounds of averaging leave out the quiet ones. Means are
 * taken of power; decibels serve only for the thresholds and the result.
 */
#include "Loudness.h"

#include <array>
#include <cmath>
#include <limits>
#include <numbers>
#include <numeric>

namespace {

constexpr std::size_t STEP = 4410, STEPS_IN_BLOCK = 4;  // a tenth of a second

struct Filter {
    std::array<double, 3> in;
    std::array<double, 2> out;
};

// The head makes bright tones louder.
Filter head() {
    constexpr double HERTZ = 1681.974450955533, DECIBEL = 3.999843853973347, QUALITY = 0.7071752369554196;
    // The gain goes from 1 for the deepest tones to high for the brightest, here 10^(4/20) or
    // about 1.58.
    const double k = std::tan(std::numbers::pi * HERTZ / RATE), high = std::pow(10, DECIBEL / 20);
    const double middle = std::pow(high, 0.4996667741545416), sum = 1 + k / QUALITY + k * k;
    return {{(high + middle * k / QUALITY + k * k) / sum, 2 * (k * k - high) / sum,
             (high - middle * k / QUALITY + k * k) / sum},
            {2 * (k * k - 1) / sum, (1 - k / QUALITY + k * k) / sum}};
}

// Deep tones are hardly heard.
Filter ear() {
    constexpr double HERTZ = 38.13547087602444, QUALITY = 0.5003270373238773;
    const double k = std::tan(std::numbers::pi * HERTZ / RATE), sum = 1 + k / QUALITY + k * k;
    return {{1, -2, 1}, {2 * (k * k - 1) / sum, (1 - k / QUALITY + k * k) / sum}};
}

std::vector<double> filtered(const std::vector<double>& samples, const Filter& filter) {
    std::vector<double> result;
    result.reserve(samples.size());
    double first = 0, second = 0;
    for (const double sample : samples) {
        // first and second hold what earlier samples still add to the next two, so the samples
        // must come in order. Both begin at 0, as after silence.
        const double value = filter.in[0] * sample + first;
        first = filter.in[1] * sample - filter.out[0] * value + second;
        second = filter.in[2] * sample - filter.out[1] * value;
        result.push_back(value);
    }
    return result;
}

double toLufs(double power) {
    // Silence becomes minus infinity, which lies above no threshold, so meanAbove leaves it out.
    return power > 0 ? -0.691 + 10 * std::log10(power) : -std::numeric_limits<double>::infinity();
}

double meanAbove(const std::vector<double>& powers, double least) {
    double sum = 0, count = 0;
    for (const double power : powers) {
        if (toLufs(power) <= least) continue;
        sum += power;
        ++count;
    }
    return count > 0 ? sum / count : 0;
}

}  // namespace

double loudnessOf(const Audio& music) {
    std::vector<double> steps(music.size() / STEP);
    for (const std::vector<float>* side : {&music.left, &music.right}) {
        const std::vector<double> heard = filtered(filtered({side->begin(), side->end()}, head()), ear());
        for (std::size_t i = 0; i < steps.size() * STEP; ++i) steps[i / STEP] += heard[i] * heard[i] / STEP;
    }
    std::vector<double> blocks;
    // Each block shares three steps with the one before, so 10 steps give 7 blocks. With fewer
    // than four there is none, and the result is minus infinity.
    for (std::size_t i = STEPS_IN_BLOCK; i <= steps.size(); ++i) {
        const auto end = steps.begin() + static_cast<std::ptrdiff_t>(i);
        blocks.push_back(std::accumulate(end - STEPS_IN_BLOCK, end, 0.0) / STEPS_IN_BLOCK);
    }
    constexpr double SILENCE = -70, QUIETER = -10;
    // The inner mean sets the second threshold: if it comes to −14, blocks at −24 or below don't
    // count.
    return toLufs(meanAbove(blocks, toLufs(meanAbove(blocks, SILENCE)) + QUIETER));
}
