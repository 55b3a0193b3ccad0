#pragma once

#include "data/GameErrorEvent.h"

// An exchange with the game server has failed.
class APIErrorEvent : public GameErrorEvent {
public:
    static inline const EventType CONNECTION_FAILED{"connection_failed"};  // it can't be reached, or makes no sense
    static inline const EventType STATUS_ERROR{"status_error"};            // it answers, but not with success

    using GameErrorEvent::GameErrorEvent;
};
