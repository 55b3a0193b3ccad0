#pragma once

#include <memory>

#include "data/IContext.h"
#include "platform/flow/Event.h"

// A play is over.
class GameSceneEvent : public Event {
public:
    static inline const EventType GAME_COMPLETE{"gameComplete"};

    explicit GameSceneEvent(std::shared_ptr<IContext> result, std::shared_ptr<IContext> registered = nullptr)
        : Event(GAME_COMPLETE), resultContext(std::move(result)), registeredContext(std::move(registered)) {}

    std::shared_ptr<IContext> resultContext;      // of the kind that the stage asks for
    std::shared_ptr<IContext> registeredContext;  // the best of the level, once a normal play is registered
};
