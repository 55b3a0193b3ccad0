#include "devkit/SFMT.h"

#include <bit>

namespace {

constexpr std::size_t ELEMENT = 4;  // words
constexpr std::size_t PICKED = 122 * ELEMENT;
constexpr std::array<std::uint32_t, ELEMENT> MASKS{0xdfffffef, 0xddfecb7f, 0xbffaffff, 0xbffffff6};
constexpr std::array<std::uint32_t, ELEMENT> PARITY{0x00000001, 0, 0, 0x13c9e684};

}  // namespace

SFMT::SFMT(std::uint32_t seed) {
    _words[0] = seed;
    for (std::uint32_t i = 1; i < WORDS; ++i) _words[i] = 1812433253U * (_words[i - 1] ^ (_words[i - 1] >> 30)) + i;
    // Without this, some seeds would lead to a shorter period.
    std::uint32_t inner = 0;
    for (std::size_t i = 0; i < ELEMENT; ++i) inner ^= _words[i] & PARITY[i];
    if (std::popcount(inner) % 2 == 0) _words[0] ^= 1;
}

void SFMT::renew() {
    const std::uint32_t* before = &_words[WORDS - 2 * ELEMENT];
    const std::uint32_t* last = &_words[WORDS - ELEMENT];
    for (std::size_t i = 0; i < WORDS; i += ELEMENT) {
        std::uint32_t* element = &_words[i];
        const std::uint32_t* picked = &_words[(i + PICKED) % WORDS];
        // From the top down, since each word takes bits from the one below it.
        for (std::size_t k = ELEMENT; k-- > 0;) {
            const std::uint32_t up = element[k] << 8 | (k > 0 ? element[k - 1] >> 24 : 0);
            const std::uint32_t down = before[k] >> 8 | (k + 1 < ELEMENT ? before[k + 1] << 24 : 0);
            element[k] ^= up ^ (picked[k] >> 11 & MASKS[k]) ^ down ^ last[k] << 18;
        }
        before = last;
        last = element;
    }
    _index = 0;
}

std::uint32_t SFMT::next() {
    if (_index == WORDS) renew();
    return _words[_index++];
}

std::uint32_t SFMT::nextUint(std::uint32_t n) {
    return static_cast<std::uint32_t>(static_cast<std::uint64_t>(n) * next() >> 32);
}

double SFMT::nextUnif() {
    const std::uint64_t low = next() >> 11;
    const std::uint64_t high = next();
    return static_cast<double>(high << 21 | low) * 0x1p-53;
}
