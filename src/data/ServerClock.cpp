#include "data/ServerClock.h"

#include "platform/flow/Clock.h"

namespace {

std::int64_t ahead = 0;  // of the machine
bool isSaid = false;

}  // namespace

void serverClock::set(std::int64_t sinceEpoch) {
    ahead = sinceEpoch - Clock::instance().sinceEpoch();
    isSaid = true;
}

void serverClock::forget() {
    isSaid = false;
}

bool serverClock::isKnown() {
    return isSaid;
}

std::int64_t serverClock::now() {
    return Clock::instance().sinceEpoch() + ahead;
}
