/*
 * Shapes the even fractions of `nextUnif` into other distributions, by inverting a formula, by
 * drawing again until a candidate is accepted, or by combining simpler distributions. Gamma
 * carries chi-square and beta, and chi-square in turn carries F and, for few degrees, t. Methods
 * that reject use a varying number of outputs. The only state kept here is the spare value of
 * `nextNormal`.
 */
#include <cmath>
#include <numbers>

#include "devkit/SFMT.h"
#include "platform/data/Numbers.h"

using std::numbers::e;
using std::numbers::pi;

double SFMT::nextExp() {
    // `1 - nextUnif()` lies in (0, 1], so the logarithm never meets 0.
    return -std::log(1 - nextUnif());
}

double SFMT::nextNormal() {
    // Each pass makes two values from one radius and angle. Every second call returns the stored
    // sine and draws nothing.
    _hasNormal = !_hasNormal;
    if (!_hasNormal) return _normal;
    const double radius = std::sqrt(-2 * std::log(1 - nextUnif()));
    const double angle = 2 * pi * nextUnif();
    _normal = radius * std::sin(angle);
    return radius * std::cos(angle);
}

double SFMT::nextGamma(double shape) {
    if (shape > 1) {
        const double t = std::sqrt(2 * shape - 1), peak = shape - 1;
        for (;;) {
            double y = 1 - nextUnif(), x = 2 * nextUnif() - 1;
            if (x * x + y * y > 1) continue;
            x /= y;
            y = t * x + peak;
            if (y <= 0) continue;
            // The candidate comes from a wider, Cauchy-like curve around the peak; w is the
            // logarithm used to thin it out to the gamma curve.
            const double w = peak * std::log(y / peak) - t * x;
            if (w >= -50 && nextUnif() <= (1 + x * x) * std::exp(w)) return y;
        }
    }
    const double t = e / (shape + e);
    for (;;) {
        // For shapes up to 1, candidates below 1 come from a power curve and the others from an
        // exponential tail, each with its own test.
        const bool isSmall = nextUnif() < t;
        const double x = isSmall ? std::pow(nextUnif(), 1 / shape) : 1 - std::log(1 - nextUnif());
        if (nextUnif() < (isSmall ? std::exp(-x) : std::pow(x, shape - 1))) return x;
    }
}

double SFMT::nextChisq(double degrees) {
    return 2 * nextGamma(degrees / 2);
}

double SFMT::nextBeta(double a, double b) {
    // Drawn in a statement of its own, because the order in which operands are evaluated is not
    // fixed and the draws must replay.
    const double first = nextGamma(a);
    return first / (first + nextGamma(b));
}

double SFMT::nextFDist(double degrees1, double degrees2) {
    const double first = nextChisq(degrees1);
    return first * degrees2 / (nextChisq(degrees2) * degrees1);
}

double SFMT::nextTDist(double n) {
    if (n <= 2) {
        double c = 0;
        while (c == 0) c = nextChisq(n);
        return nextNormal() / std::sqrt(c / n);
    }
    for (;;) {
        const double z = nextNormal();
        const double a = z * z / (n - 2), b = std::log(1 - nextUnif()) / (1 - n / 2);
        // If a is above 1, the right side is negative and the pair is rejected, so the root never
        // gets a negative number.
        if (std::exp(-a - b) <= 1 - a) return z / std::sqrt((1 - 2 / n) * (1 - a));
    }
}

int SFMT::nextGeometric(double p) {
    return toInt(std::ceil(std::log(1 - nextUnif()) / std::log(1 - p)));
}

double SFMT::nextTriangle() {
    const double first = nextUnif();
    return first - nextUnif();
}

std::vector<double> SFMT::nextUnitVect(int dimensions) {
    std::vector<double> direction(static_cast<std::size_t>(dimensions));
    double sum = 0;
    for (double& part : direction) {
        part = nextNormal();
        sum += part * part;
    }
    // If all parts are 0, the vector stays zero instead of being divided by 0.
    const double length = sum == 0 ? 1 : std::sqrt(sum);
    for (double& part : direction) part /= length;
    return direction;
}

int SFMT::nextBinomial(int draws, double p) {
    int hits = 0;
    for (int i = 0; i < draws; ++i) hits += nextUnif() < p;
    return hits;
}

Point SFMT::nextBinormal(double correlation) {
    double x, y, s;
    do {
        x = 2 * nextUnif() - 1;
        y = 2 * nextUnif() - 1;
        s = x * x + y * y;
    } while (s == 0 || s > 1);
    const double f = -std::log(s) / s;
    // The two parts have variances (1 + correlation) / 2 and (1 - correlation) / 2: their sum and
    // difference each have variance 1, and their covariance is the correlation.
    const double along = std::sqrt((1 + correlation) * f) * x, across = std::sqrt((1 - correlation) * f) * y;
    return {along + across, along - across};
}

double SFMT::nextPower(double n) {
    return std::pow(nextUnif(), 1 / (n + 1));
}

double SFMT::nextLogistic() {
    double u = 0;
    while (u == 0) u = nextUnif();
    return std::log(u / (1 - u));
}

double SFMT::nextCauchy() {
    for (;;) {
        const double y = 1 - nextUnif(), x = 2 * nextUnif() - 1;
        if (x * x + y * y <= 1) return x / y;
    }
}

int SFMT::nextPoisson(double mean) {
    int count = 0;
    // Counts the factors until the product falls to 1 or below. For a mean of 1, draws of 0.8, 0.5
    // and 0.6 give 2.17, 1.09 and 0.65, so the count is 2.
    for (double v = std::exp(mean) * nextUnif(); v > 1; v *= nextUnif()) ++count;
    return count;
}

double SFMT::nextWeibull(double alpha) {
    return std::pow(-std::log(1 - nextUnif()), 1 / alpha);
}
