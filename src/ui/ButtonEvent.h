#pragma once

#include <optional>

#include "platform/window/TouchEvent.h"

// What a button reports. `touch` is what caused it; a change of the selection has none.
class ButtonEvent : public Event {
public:
    static inline const EventType TOUCH{"net.tesslowe.Touch"};
    static inline const EventType TAP{"net.tesslowe.Tap"};
    static inline const EventType CANCEL{"net.tesslowe.Cancel"};
    static inline const EventType CHANGE{"net.tesslowe.Change"};

    explicit ButtonEvent(EventType type, std::optional<Touch> touch = {}, bool bubbles = false, std::any data = {})
        : Event(type, bubbles, std::move(data)), touch(std::move(touch)) {}

    std::optional<Touch> touch;
};
