#pragma once

#include <memory>

#include "data/IContext.h"
#include "platform/flow/Event.h"

// An API operation has succeeded, or, as "executed", is over whatever its outcome.
class GameAPIEvent : public Event {
public:
    static inline const EventType COMPLETE{"complete"};
    static inline const EventType EXECUTED{"executed"};

    explicit GameAPIEvent(EventType type, std::shared_ptr<IContext> context = nullptr)
        : Event(type), _context(std::move(context)) {}

    const std::shared_ptr<IContext>& context() const { return _context; }

private:
    std::shared_ptr<IContext> _context;
};
