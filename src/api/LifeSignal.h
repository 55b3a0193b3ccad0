/*
 * Passes on changes of the life count as `LifeEvent`s. `LifeAPI` and `LifeTimer` call `change`
 * once the new count is written, since the clock it starts or ends reads the row.
 */
#pragma once

#include "platform/flow/EventDispatcher.h"

// Tells everybody how the lives change, and keeps their clock in step.
class LifeSignal : public EventDispatcher {
public:
    static LifeSignal& getInstance();

    void change(int lastLife, int changedLife);

private:
    LifeSignal();
    void maximumRaised();
};

class LifeEvent : public Event {
public:
    static inline const EventType CHANGE{"change"};
    static inline const EventType FULL_COUNT{"full_count"};
    static inline const EventType UPDATE_MAX{"update_max"};

    LifeEvent(EventType type, int lastLife, int changedLife)
        : Event(type), lastLife(lastLife), changedLife(changedLife) {}

    // Both are -1 with `UPDATE_MAX`, which carries no counts.
    int lastLife, changedLife;
};
