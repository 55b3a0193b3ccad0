#pragma once

#include "platform/flow/Event.h"

// What a check box tells. It never changes by itself: `CONFIRM` asks for a state, and the box takes it when a listener
// passes the event, within the call or later with a copy, say after an answer of the server.
class CheckBoxEvent : public Event {
public:
    static inline const EventType TOUCH{"net.tesslowe.CheckBoxTouch"};
    static inline const EventType CONFIRM{"net.tesslowe.CheckBoxConfirm"};
    static inline const EventType CHANGE{"net.tesslowe.CheckBoxChange"};
    static inline const EventType CANCEL{"net.tesslowe.CheckBoxCancel"};

    CheckBoxEvent(EventType type, bool isSelected) : Event(type), isSelected(isSelected) {}

    void pass() const;  // does nothing once the box is gone

    bool isSelected;  // the state that the event is about
};

// The same of a slide switch.
class SlideSwitchEvent : public Event {
public:
    static inline const EventType TOUCH{"net.tesslowe.SlideSwitchTouch"};
    static inline const EventType CONFIRM{"net.tesslowe.SlideSwitchConfirm"};
    static inline const EventType CHANGE{"net.tesslowe.SlideSwitchChange"};
    static inline const EventType CANCEL{"net.tesslowe.SlideSwitchCancel"};

    SlideSwitchEvent(EventType type, bool isOn) : Event(type), isOn(isOn) {}

    void pass() const;

    bool isOn;
};
