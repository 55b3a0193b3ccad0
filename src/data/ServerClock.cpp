#include "data/ServerClock.h"

#include <optional>

#include "platform/flow/Clock.h"

namespace {

std::optional<std::int64_t> ahead;  // of the machine

}  // namespace

void serverClock::set(std::int64_t sinceEpoch) {
    ahead = sinceEpoch - Clock::instance().sinceEpoch();
}

void serverClock::forget() {
    ahead.reset();
}

bool serverClock::isKnown() {
    return ahead.has_value();
}

std::int64_t serverClock::now() {
    return Clock::instance().sinceEpoch() + ahead.value_or(0);
}
