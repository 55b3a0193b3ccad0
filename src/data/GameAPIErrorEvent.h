/*
 * Reports a failed operation under one event type, so a listener registers once and tells the
 * failures apart by `errorCode()`. The collection and the message are optional and stay empty
 * where the failure has no more to say.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/GameError.h"
#include "data/IErrorContext.h"
#include "platform/flow/Event.h"

// An API operation has failed.
class GameAPIErrorEvent : public Event, public IGameErrorEvent {
public:
    using Collection = std::vector<std::shared_ptr<IErrorContext>>;

    static inline const EventType ERROR{"connection_failed"};

    explicit GameAPIErrorEvent(std::string errorCode, Collection collection = {}, std::string message = {})
        : Event(ERROR), _errorCode(std::move(errorCode)), _collection(std::move(collection)),
          _message(std::move(message)) {}

    // The getters hand out references into the event; copy what has to outlive it.
    const std::string& errorCode() const { return _errorCode; }
    const Collection& collection() const { return _collection; }  // who was not reached
    const std::string& message() const { return _message; }       // what the server said when it refused

private:
    std::string _errorCode;
    Collection _collection;
    std::string _message;
};
