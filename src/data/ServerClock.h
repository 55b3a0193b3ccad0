#pragma once

#include <cstdint>
#include <functional>

#include "platform/flow/Owner.h"

// The time by the server's clock, which decides about days and periods. It is known once the server has said it.
namespace serverClock {

void set(std::int64_t sinceEpoch);  // milliseconds
void forget();                      // it is being asked for again; until then the last answer holds
bool isKnown();
std::int64_t now();  // the machine's own time until it was first said

void whenSaid(Owner& owner, std::function<void()> listener);  // each time that it says it, whoever has asked

// Its days change at four in the morning in Japan, wherever the player is.
constexpr std::int64_t dayOf(std::int64_t sinceEpoch) {
    constexpr std::int64_t HOUR = 60 * 60 * 1000;
    return (sinceEpoch + 5 * HOUR) / (24 * HOUR);
}

}  // namespace serverClock
