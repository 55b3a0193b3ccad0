#pragma once

#include "platform/flow/Event.h"

// How the sending of a task goes. What it came to is told with the events of the API operations.
class TaskEvent : public Event {
public:
    static inline const EventType START{"start"};  // not from a checkpoint's opening
    static inline const EventType RETRY{"retry"};  // it will be sent again soon
    static inline const EventType FAILD{"faild"};  // it waits in the queue for the next replay
    static inline const EventType COMPLETE{"complete"};

    explicit TaskEvent(EventType type) : Event(type) {}
};
