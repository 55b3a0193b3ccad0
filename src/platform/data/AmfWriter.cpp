/*
 * Encodes a Json value depth first by appending to one string, each value behind its marker.
 * Containers call value again for their content. Repeated texts, arrays and objects are written
 * out in full, never as references, so no tables have to be kept in step with the reader.
 */
#include <bit>
#include <cmath>

#include "platform/data/Amf.h"
#include "platform/data/AmfMarkers.h"
#include "platform/data/Numbers.h"

using namespace amf;

namespace {

constexpr double LARGEST_INTEGER = 268435455;
constexpr double SMALLEST_INTEGER = -268435456;

class Writer {
public:
    std::string out;

    void value(const Json& value) {
        if (value.isNull()) {
            marker(Marker::NONE);
        } else if (value.isFlag()) {
            marker(value.toBool() ? Marker::YES : Marker::NO);
        } else if (value.isNumber()) {
            number(value.toNumber());
        } else if (value.isText()) {
            marker(Marker::TEXT);
            text(value.toText());
        } else if (value.isArray()) {
            marker(Marker::ARRAY);
            length(value.size());
            text("");  // no named entries
            for (const Json& element : value.elements()) this->value(element);
        } else {
            marker(Marker::OBJECT);
            out += static_cast<char>(ANONYMOUS_OBJECT);
            text("");  // no class
            for (const auto& [key, member] : value.members()) {
                if (key.empty()) continue;  // an empty key ends the object
                text(key);
                this->value(member);
            }
            text("");
        }
    }

private:
    void marker(Marker marker) { out += static_cast<char>(marker); }

    void number(double number) {
        // NaN equals nothing and infinity is out of range, so both go out as REAL, like fractions
        // and larger whole numbers.
        if (number == std::trunc(number) && number >= SMALLEST_INTEGER && number <= LARGEST_INTEGER) {
            marker(Marker::INTEGER);
            // The mask cuts a negative number to the 29 bits that bits can carry.
            bits(toUint(number) & 0x1FFFFFFF);
        } else {
            marker(Marker::REAL);
            const auto raw = std::bit_cast<std::uint64_t>(number);
            for (int shift = 56; shift >= 0; shift -= 8) out += static_cast<char>(raw >> shift);
        }
    }

    // 29 bits in one to four bytes, seven each but eight in a fourth.
    void bits(std::uint32_t value) {
        // The casts drop the higher bits. 2097152 becomes 80 C0 80 00: the last byte holds eight
        // bits, so the others shift by one more than usual.
        if (value >= 1U << 21) {
            out += static_cast<char>(value >> 22 | 0x80);
            out += static_cast<char>(value >> 15 | 0x80);
            out += static_cast<char>(value >> 8 | 0x80);
            out += static_cast<char>(value);
            return;
        }
        // 300 becomes 82 2C: 2 with the high bit set, then 44.
        if (value >= 1U << 14) out += static_cast<char>(value >> 14 | 0x80);
        if (value >= 1U << 7) out += static_cast<char>(value >> 7 | 0x80);
        out += static_cast<char>(value & 0x7F);
    }

    // The low 1 says that the content follows, so three letters give 7. Lengths up to 268435455
    // fit.
    void length(std::size_t length) { bits(static_cast<std::uint32_t>(length) << 1 | 1); }

    void text(std::string_view text) {
        length(text.size());
        out += text;
    }
};

}  // namespace

std::string amf::write(const Json& value) {
    Writer writer;
    writer.value(value);
    return std::move(writer.out);
}
