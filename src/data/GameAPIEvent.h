#pragma once

#include <memory>
#include <vector>

#include "data/IContext.h"
#include "platform/flow/Event.h"

// An API operation has succeeded, or, as "executed", is over whatever its outcome.
class GameAPIEvent : public Event {
public:
    using Context = std::shared_ptr<IContext>;
    using Collection = std::vector<Context>;

    static inline const EventType COMPLETE{"complete"};
    static inline const EventType EXECUTED{"executed"};

    explicit GameAPIEvent(EventType type, Context context = nullptr, Collection collection = {}, bool fromLocal = false,
                          bool bubbles = false, std::any data = {})
        : Event(type, bubbles, std::move(data)), _context(std::move(context)), _collection(std::move(collection)),
          _fromLocal(fromLocal) {}

    const Context& context() const { return _context; }
    const Collection& collection() const { return _collection; }
    // Read here because the server gave nothing; its own outcome may follow.
    bool fromLocal() const { return _fromLocal; }

private:
    Context _context;
    Collection _collection;
    bool _fromLocal;
};
