#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

#include "platform/drawing/Geometry.h"

// The published SFMT-19937 generator. All that chance decides in a play's rules comes from one of these, so its seed and
// the order of its draws fix the play.
class SFMT {
public:
    static constexpr std::string_view ID = "SFMT-19937:122-18-1-11-1:dfffffef-ddfecb7f-bffaffff-bffffff6";

    explicit SFMT(std::uint32_t seed) { init(seed); }

    void init(std::uint32_t seed);
    void initEx(std::span<const std::uint32_t> key);

    std::uint32_t next();  // the next raw output
    std::int32_t nextInt() { return static_cast<std::int32_t>(next()); }
    std::uint32_t nextUint(std::uint32_t n);  // 0 to n − 1, from one output
    double nextUnif();                        // in [0, 1), from two outputs

    // One output serves for 32 bits, or for four bytes.
    int nextBit() { return static_cast<int>(_bits.take(*this, 1)); }
    int nextByte() { return static_cast<int>(_bytes.take(*this, 8)); }

    int nextIntEx(std::int32_t range);  // like `nextUint`, but with exactly equal chances

    // Distributions.
    double nextExp();
    double nextNormal();
    double nextGamma(double shape);
    double nextChisq(double degrees);
    double nextBeta(double a, double b);
    double nextFDist(double degrees1, double degrees2);
    double nextTDist(double degrees);
    int nextGeometric(double p);
    double nextTriangle();
    std::vector<double> nextUnitVect(int dimensions);
    int nextBinomial(int draws, double p);
    Point nextBinormal(double correlation);
    double nextPower(double n);
    double nextLogistic();
    double nextCauchy();
    int nextPoisson(double mean);
    double nextWeibull(double alpha);

private:
    static constexpr std::size_t WORDS = 624;

    // An output that is handed out in pieces, the lowest first.
    struct Pieces {
        std::uint32_t word = 0;
        int left = 0;
        std::uint32_t take(SFMT& source, int size);
    };

    void certifyPeriod();
    void renew();
    void setRange(std::int32_t range);

    std::array<std::uint32_t, WORDS> _words;
    std::size_t _index;
    Pieces _bits, _bytes;
    std::int64_t _range, _base;  // of the last `nextIntEx`
    int _shift;
    bool _hasNormal;  // they come in pairs
    double _normal;
};
