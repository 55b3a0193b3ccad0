#pragma once

#include <array>
#include <cstdint>

// The published SFMT-19937 generator. All that chance decides in a play's rules comes from one of these, so its seed and
// the order of its draws fix the play.
class SFMT {
public:
    explicit SFMT(std::uint32_t seed);

    std::uint32_t next();                     // the next raw output
    std::uint32_t nextUint(std::uint32_t n);  // 0 to n − 1, from one output
    double nextUnif();                        // in [0, 1), from two outputs

private:
    static constexpr std::size_t WORDS = 624;

    void renew();

    std::array<std::uint32_t, WORDS> _words;
    std::size_t _index = WORDS;
};
