#pragma once

#include <string>

#include "data/GameError.h"
#include "platform/flow/Event.h"

// An exchange with the game server has failed.
class APIErrorEvent : public Event, public IGameErrorEvent {
public:
    static inline const EventType CONNECTION_FAILED{"connection_failed"};  // it can't be reached, or makes no sense
    static inline const EventType STATUS_ERROR{"status_error"};            // it answers, but not with success

    APIErrorEvent(EventType type, std::string errorCode, std::string message)
        : Event(type), _errorCode(std::move(errorCode)), _message(std::move(message)) {}

    const std::string& errorCode() const { return _errorCode; }
    const std::string& message() const { return _message; }

private:
    std::string _errorCode;
    std::string _message;
};
