#pragma once

#include "data/GameErrorEvent.h"

// Goes out beside the failure of an operation and says in words what of the databases could not be made.
class DBErrorEvent : public GameErrorEvent {
public:
    static inline const EventType INSERT_FAILED{"insert_failed"};

    using GameErrorEvent::GameErrorEvent;
};
