#pragma once

#include <any>

#include "platform/flow/EventType.h"
#include "platform/flow/Owner.h"

class EventDispatcher;

// Derive to carry typed fields. A listener that needs an event after its call keeps a copy, which remembers the sender.
class Event {
public:
    explicit Event(EventType type, bool bubbles = false, std::any data = {})
        : data(std::move(data)), _type(type), _bubbles(bubbles) {}
    virtual ~Event() = default;
    Event(const Event& other)
        : data(other.data), _type(other._type), _bubbles(other._bubbles), _target(other._target) {}
    Event& operator=(const Event&) = delete;

    EventType type() const { return _type; }
    bool bubbles() const { return _bubbles; }
    EventDispatcher* target() const { return _target.get(); }  // who sent it; null once that is gone

    std::any data;

private:
    friend class EventDispatcher;

    EventType _type;
    bool _bubbles;
    Ref<EventDispatcher> _target;
    int _dispatches = 0;  // that are running with it
};
