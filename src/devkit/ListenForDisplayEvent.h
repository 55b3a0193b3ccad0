#pragma once

#include "platform/flow/Command.h"
#include "platform/flow/EventDispatcher.h"

// Completes when the dispatcher sends the event; at once without a dispatcher or a type.
class ListenForDisplayEvent : public Command {
public:
    ListenForDisplayEvent(Ref<EventDispatcher> dispatcher, EventType type) : _dispatcher(dispatcher), _type(type) {}

    // One that waits for the same, to be executed beside this one.
    virtual CommandPtr clone() const { return std::make_shared<ListenForDisplayEvent>(_dispatcher, _type); }

    EventDispatcher* dispatcher() const { return _dispatcher.get(); }
    EventType eventType() const { return _type; }

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

    // What may send the event. It is called when the command is already listening.
    virtual void _act() {}
    virtual void _receive(const Event& /*event*/) {}

    void startListening();
    void stopListening();

    Ref<EventDispatcher> _dispatcher;
    EventType _type;

private:
    void onEvent(const Event& event);

    bool _isListening = false;
    bool _isActing = false;
};
