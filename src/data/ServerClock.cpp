/*
 * Holds the server's time as a difference from the machine's clock, so that now() runs on between
 * two answers. set() takes an answer and tells the listeners; forget() only clears the flag and
 * leaves the difference in use.
 */
#include "data/ServerClock.h"

#include <utility>

#include "platform/flow/Clock.h"
#include "platform/flow/EventDispatcher.h"

namespace {

const EventType SAID{"said"};

std::int64_t ahead = 0;  // of the machine
bool isSaid = false;

EventDispatcher& listeners() {
    static EventDispatcher all;
    return all;
}

}  // namespace

void serverClock::set(std::int64_t sinceEpoch) {
    // An answer of 5000 at machine time 4200 gives 800; at 4300 now() returns 5100.
    ahead = sinceEpoch - Clock::instance().sinceEpoch();
    isSaid = true;
    listeners().dispatchEventWith(SAID);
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

void serverClock::whenSaid(Owner& owner, std::function<void()> listener) {
    listeners().addEventListener(SAID, owner, [listener = std::move(listener)](const Event&) { listener(); });
}
