#pragma once

#include "platform/flow/EventDispatcher.h"

// Tells whoever shows the player's picture and friends that a link with Twitter was made or dropped.
struct TwitterManager {
    static inline const EventType CONNECT{"connect"}, CLOSE{"close"};

    static void initialize() { dispatcher(); }
    static EventDispatcher& dispatcher() {
        static EventDispatcher dispatcher;
        return dispatcher;
    }
};
