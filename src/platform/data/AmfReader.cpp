/*
 * Decodes one value by recursive descent: measured reads a marker and calls the method for that
 * kind, which calls measured again for what lies inside. One position moves forward through the
 * data, while three tables collect texts, arrays with objects, and descriptions, because later
 * bytes refer to them by number. Results carry their depth and size up to whatever holds them. A
 * failed check throws Damaged, which amf::read turns into an empty answer.
 */
#include <bit>
#include <deque>
#include <vector>

#include "platform/data/Amf.h"
#include "platform/data/AmfMarkers.h"

using namespace amf;

namespace {

// References can make a few bytes stand for endless data, so a value is measured with all that it refers to.
constexpr int DEEPEST = 200;
constexpr double LARGEST = 10'000'000;  // values and letters

struct Damaged {};

void require(bool condition) {
    if (!condition) throw Damaged();
}

class Reader {
public:
    explicit Reader(std::string_view data) : _data(data) {}

    Json value() { return measured().value; }

private:
    struct Measured {
        Json value;
        int depth = 1;
        double count = 1;
        bool isComplete = true;

        // An array that holds another and then a reference to it doubles the count with a byte or
        // two: 1, 3, 7 and so on, past ten million after 23 such steps.
        void take(const Measured& inner, std::size_t letters = 0) {
            depth = std::max(depth, inner.depth + 1);
            count += inner.count + static_cast<double>(letters);
            require(depth <= DEEPEST && count <= LARGEST);
        }
    };
    struct Description {
        std::vector<std::string_view> keys;
        bool hasNamedKeys = false;
    };

    std::uint8_t byte() {
        require(_place < _data.size());
        return static_cast<std::uint8_t>(_data[_place++]);
    }

    // Seven bits a byte while the high bit is set, but a fourth byte gives all eight, which makes
    // 29. 0x81 0x00 is 128.
    std::uint32_t bits() {
        std::uint32_t value = 0;
        for (int i = 0; i < 3; ++i) {
            const std::uint8_t next = byte();
            value = value << 7 | (next & 0x7F);
            if (next < 0x80) return value;
        }
        return value << 8 | byte();
    }

    double integer() {
        const std::uint32_t value = bits();
        // Bit 28 is the sign: 0x1FFFFFFF becomes 536870911 - 536870912 = -1.
        return value & 1U << 28 ? static_cast<double>(value) - (1U << 29) : value;
    }

    double real() {
        std::uint64_t raw = 0;
        for (int i = 0; i < 8; ++i) raw = raw << 8 | byte();
        return std::bit_cast<double>(raw);
    }

    // The lowest bit tells whether the value follows or is one that was read before.
    static const auto& earlier(const auto& values, std::uint32_t head) {
        require(head >> 1 < values.size());
        return values[head >> 1];
    }

    std::string_view text() {
        const std::uint32_t head = bits();
        if (!(head & 1)) return earlier(_texts, head);
        const std::size_t length = head >> 1;
        // Compared with what is left, before substr and the step forward, so _place never passes
        // the end.
        require(length <= _data.size() - _place);
        const std::string_view text = _data.substr(_place, length);
        _place += length;
        // Empty texts get no number; counting them would shift the later references.
        if (length > 0) _texts.push_back(text);
        return text;
    }

    Measured measured() {
        // Bounds the recursion itself, while Measured::depth also counts the levels that a
        // reference brings along.
        require(++_level <= DEEPEST);
        Measured result;
        switch (static_cast<Marker>(byte())) {
        case Marker::UNDEFINED:
        case Marker::NONE: break;
        case Marker::NO: result.value = false; break;
        case Marker::YES: result.value = true; break;
        case Marker::INTEGER: result.value = integer(); break;
        case Marker::REAL: result.value = real(); break;
        case Marker::TEXT: {
            const std::string_view read = text();
            result.count += static_cast<double>(read.size());
            result.value = read;
            break;
        }
        case Marker::ARRAY: result = shared([this](std::uint32_t head) { return array(head); }); break;
        case Marker::OBJECT: result = shared([this](std::uint32_t head) { return object(head); }); break;
        default: throw Damaged();
        }
        --_level;
        return result;
    }

    template <class Read>
    Measured shared(Read read) {
        const std::uint32_t head = bits();
        if (!(head & 1)) {
            const Measured& before = earlier(_shared, head);
            require(before.isComplete);  // nothing contains itself
            return before;
        }
        // The number is taken before the content is read, so an outer array comes before its inner
        // ones. It is an index because nested reading can move the vector's elements. The
        // assignment also sets isComplete back to true.
        const std::size_t number = _shared.size();
        _shared.emplace_back().isComplete = false;
        return _shared[number] = read(head);
    }

    Measured array(std::uint32_t head) {
        require(text().empty());  // named entries occur in no array of ours
        Json::Array elements;
        Measured result;
        // The announced number is not used to reserve memory: each element takes at least one
        // byte, so a false number soon runs out of data.
        for (std::uint32_t left = head >> 1; left > 0; --left) {
            Measured element = measured();
            result.take(element);
            elements.push_back(std::move(element.value));
        }
        result.value = std::move(elements);
        return result;
    }

    Measured object(std::uint32_t head) {
        const Description& description = describe(head);
        Measured result;
        Json::Members members;
        const auto readMember = [&](std::string_view key) {
            Measured member = measured();
            // Keys from a description are counted again for each object that uses it, as each
            // object gets them anew.
            result.take(member, key.size());
            members.emplace_back(key, std::move(member.value));
        };
        for (const std::string_view key : description.keys) readMember(key);
        if (description.hasNamedKeys) {
            for (std::string_view key = text(); !key.empty(); key = text()) readMember(key);
        }
        result.value = Json::objectWithRepeatedKeys(std::move(members));
        return result;
    }

    // From the lowest bit up: value in place, description in place, reads itself, has named keys,
    // then the number of fixed keys. 0x0B has the first two and the fourth, with no fixed keys.
    const Description& describe(std::uint32_t head) {
        if (!(head & 2)) return earlier(_descriptions, head >> 1);
        require(!(head & 4));  // a class that reads itself is none of ours
        // Read although unused, since it moves the position and may take a number among the texts.
        text();                // the name of the class
        Description description;
        description.hasNamedKeys = head & 8;
        double letters = 0;
        for (std::uint32_t left = head >> 4; left > 0; --left) {
            letters += static_cast<double>(description.keys.emplace_back(text()).size());
            require(letters <= LARGEST);
        }
        return _descriptions.emplace_back(std::move(description));
    }

    std::string_view _data;
    std::size_t _place = 0;
    int _level = 0;
    std::vector<std::string_view> _texts;
    std::vector<Measured> _shared;
    std::deque<Description> _descriptions;  // stay where they are while more are read
};

}  // namespace

std::optional<Json> amf::read(std::string_view data) {
    try {
        return Reader(data).value();
    } catch (const Damaged&) {
        return std::nullopt;
    }
}
