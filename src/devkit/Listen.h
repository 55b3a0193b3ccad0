/*
 * Adds to the waiting of its base class a copy of the event that ended it, readable after
 * completion.
 */
#pragma once

#include <optional>

#include "devkit/ListenForDisplayEvent.h"

// Waits for an event and keeps it.
class Listen : public ListenForDisplayEvent {
public:
    using ListenForDisplayEvent::ListenForDisplayEvent;

    CommandPtr clone() const override { return std::make_shared<Listen>(_dispatcher, _type); }

    const std::optional<Event>& eventObject() const { return _event; }

protected:
    void _implExecute() override {
        // A command executed again must not show the event of its last run.
        _event.reset();
        ListenForDisplayEvent::_implExecute();
    }
    void _receive(const Event& event) override { _event.emplace(event); }

private:
    std::optional<Event> _event;
};
