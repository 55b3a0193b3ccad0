/*
 * Makes repeatable nonsense for tests. All draws come from one shared generator, so a test that
 * seeds it with the number of a run gets the same choices again, as long as the calls keep their
 * order. Odd values are put in place of a whole JSON value or of one part deep inside it.
 */
#pragma once

#include <random>

#include "platform/data/Json.h"

inline std::mt19937 chance;

// Gives 0 to count - 1. The count must be at least 1: for 0 the subtraction wraps round and the
// result may be any number.
inline std::size_t below(std::size_t count) {
    return std::uniform_int_distribution<std::size_t>(0, count - 1)(chance);
}

inline Json oddValue() {
    static const Json VALUES[]{nullptr,
                               true,
                               0,
                               -1,
                               25,
                               100001,
                               2147483647,
                               -2147483648.0,
                               1e300,
                               0.5,
                               "",
                               "x",
                               "7",
                               "円';--",
                               std::string(300, '9'),
                               Json::array(),
                               Json::array({1, nullptr, "x"}),
                               Json::object({{"item_id", 10001}})};
    return VALUES[below(std::size(VALUES))];
}

// The same value, but something in it makes no sense.
inline Json withOddPart(const Json& value) {
    // Ends the descent at a value without parts, or one time in eight at each level before that.
    // Each call goes one level deeper, so it ends for any value.
    if (value.size() == 0 || below(8) == 0) return oddValue();
    const std::size_t place = below(value.size());
    if (value.isArray()) {
        Json::Array elements = value.elements();
        elements[place] = withOddPart(elements[place]);
        return elements;
    }
    Json::Members members = value.members();
    // One time in eight the member is missing altogether instead of being odd.
    if (below(8) == 0) {
        members.erase(members.begin() + static_cast<std::ptrdiff_t>(place));
    } else {
        members[place].second = withOddPart(members[place].second);
    }
    return Json::object(std::move(members));
}
