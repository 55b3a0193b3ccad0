/*
 * Seeds 624 words of state, renews them as a block and turns the raw outputs into integers,
 * fractions, bits and bytes. Both ways of seeding end in `certifyPeriod`, which marks the block as
 * used up, so the first `next` renews it before handing anything out. The other draws all go
 * through `next`, so an added or dropped draw shifts the results after it. Bits and bytes keep the
 * unused rest of a word between calls, which seeding discards.
 */
#include "devkit/SFMT.h"

#include <algorithm>
#include <bit>

namespace {

constexpr std::size_t ELEMENT = 4;  // words
constexpr std::size_t PICKED = 122 * ELEMENT;
constexpr std::array<std::uint32_t, ELEMENT> MASKS{0xdfffffef, 0xddfecb7f, 0xbffaffff, 0xbffffff6};
constexpr std::array<std::uint32_t, ELEMENT> PARITY{0x00000001, 0, 0, 0x13c9e684};

}  // namespace

void SFMT::init(std::uint32_t seed) {
    _words[0] = seed;
    for (std::uint32_t i = 1; i < WORDS; ++i) _words[i] = 1812433253U * (_words[i - 1] ^ (_words[i - 1] >> 30)) + i;
    certifyPeriod();
}

void SFMT::initEx(std::span<const std::uint32_t> key) {
    constexpr std::size_t MIDDLE = 306, LAG = 11;
    const auto length = static_cast<std::uint32_t>(key.size());
    const auto word = [this](std::size_t i) -> std::uint32_t& { return _words[i % WORDS]; };
    const auto mix = [](std::uint32_t value, std::uint32_t factor) { return (value ^ value >> 27) * factor; };

    _words.fill(0x8b8b8b8b);
    std::size_t i = 0;
    // Takes more rounds than the state has words if the key is long enough, so that each key word
    // gets mixed in.
    for (std::size_t round = 0; round < std::max<std::size_t>(length + 1, WORDS); ++round, i = (i + 1) % WORDS) {
        std::uint32_t r = mix(word(i) ^ word(i + MIDDLE) ^ word(i + WORDS - 1), 1664525);
        word(i + MIDDLE) += r;
        // The first round takes the length of the key, the others what it holds.
        r += round == 0 ? length : static_cast<std::uint32_t>(i) + (round <= length ? key[round - 1] : 0);
        word(i + MIDDLE + LAG) += r;
        word(i) = r;
    }
    for (std::size_t round = 0; round < WORDS; ++round, i = (i + 1) % WORDS) {
        std::uint32_t r = mix(word(i) + word(i + MIDDLE) + word(i + WORDS - 1), 1566083941);
        word(i + MIDDLE) ^= r;
        r -= static_cast<std::uint32_t>(i);
        word(i + MIDDLE + LAG) ^= r;
        word(i) = r;
    }
    certifyPeriod();
}

// Without this, some seeds would lead to a shorter period.
void SFMT::certifyPeriod() {
    std::uint32_t inner = 0;
    for (std::size_t i = 0; i < ELEMENT; ++i) inner ^= _words[i] & PARITY[i];
    // The bits under the mask need odd parity. Bit 0 of the first word is one of them, so flipping
    // it turns even into odd.
    if (std::popcount(inner) % 2 == 0) _words[0] ^= 1;

    _index = WORDS;
    _bits = _bytes = {};
    _range = _base = 0;
    _shift = 0;
    _hasNormal = false;
    _normal = 0;
}

void SFMT::renew() {
    const std::uint32_t* before = &_words[WORDS - 2 * ELEMENT];
    const std::uint32_t* last = &_words[WORDS - ELEMENT];
    for (std::size_t i = 0; i < WORDS; i += ELEMENT) {
        std::uint32_t* element = &_words[i];
        // From i = 136 on this wraps round to words already renewed in this pass, so the elements
        // have to be renewed in rising order.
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
    // The upper half of the 64-bit product: for n = 6, an output of 0x80000000 gives 3.
    return static_cast<std::uint32_t>(static_cast<std::uint64_t>(n) * next() >> 32);
}

double SFMT::nextUnif() {
    // 21 low and 32 high bits fill the 53 that a double holds exactly, so the result stays below
    // 1.
    const std::uint64_t low = next() >> 11;
    const std::uint64_t high = next();
    return static_cast<double>(high << 21 | low) * 0x1p-53;
}

std::uint32_t SFMT::Pieces::take(SFMT& source, int size) {
    if (left == 0) {
        word = source.next();
        left = 32 / size;
    }
    --left;
    const std::uint32_t piece = word & ((1U << size) - 1);
    word >>= size;
    return piece;
}

void SFMT::setRange(std::int32_t range) {
    constexpr std::int64_t HALF = 1LL << 30;
    _range = _base = range;
    // Doubles until 2^30 is passed: 6 becomes 6 · 2^28 = 1610612736, and a draw below that,
    // shifted by 28, gives 0 to 5 equally often.
    for (_shift = 0; _base <= HALF; ++_shift) _base *= 2;
}

int SFMT::nextIntEx(std::int32_t range) {
    constexpr std::int64_t ALL = 1LL << 31;
    if (range <= 0) return 0;
    if (range != _range) setRange(range);
    for (;;) {
        std::int64_t drawn = next() >> 1;
        std::int64_t block = _base, rest = ALL;
        int shift = _shift;
        // What lies beyond the largest block that the range divides is drawn from again, as far as it goes.
        while (rest >= range) {
            // For 6, the 536870912 values beyond the first block hold one of 6 · 2^26, hence a
            // shift of 26.
            for (; block > rest; block /= 2) --shift;
            if (drawn < block) return static_cast<int>(drawn >> shift);
            drawn -= block;
            rest -= block;
        }
    }
}
