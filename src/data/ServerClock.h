#pragma once

#include <cstdint>

// The time by the server's clock, which decides about days and periods. It is known once the server has said it.
namespace serverClock {

void set(std::int64_t sinceEpoch);  // milliseconds
void forget();                      // until it is said again
bool isKnown();
std::int64_t now();  // the machine's own time while it isn't

}  // namespace serverClock
