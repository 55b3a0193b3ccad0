/*
 * Measures how long it takes to make 100,000 event types from one text.
 */
#include "Figure.h"
#include "platform/EventType.h"

namespace {

const Figure TYPES("event types made from text, 100,000", 10, "ms", [] {
    return millisecondsOf([] {
        for (int i = 0; i < 100'000; ++i) {
            if (EventType("net.tesslowe.Tap").isEmpty()) return;
        }
    });
});

}  // namespace
