#pragma once

#include <optional>

#include "platform/Command.h"
#include "platform/EventDispatcher.h"

// Completes when the dispatcher sends the event; at once without a dispatcher or a type.
class Listen : public Command {
public:
    Listen(EventDispatcher* dispatcher, EventType type) : _dispatcher(dispatcher), _type(type) {}

    const std::optional<Event>& eventObject() const { return _event; }

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

    // What may send the event. It is called when the command is already listening.
    virtual void _act() {}

private:
    bool canListen() const { return _dispatcher && !_type.isEmpty(); }
    void onEvent(const Event& event);

    Ref<EventDispatcher> _dispatcher;
    EventType _type;
    std::optional<Event> _event;
};
