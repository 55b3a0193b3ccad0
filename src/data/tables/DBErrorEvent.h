#pragma once

#include <string>

#include "data/GameError.h"
#include "platform/flow/Event.h"

// Goes out beside the failure of an operation and says in words what of the databases could not be made.
class DBErrorEvent : public Event, public IGameErrorEvent {
public:
    static inline const EventType INSERT_FAILED{"insert_failed"};

    DBErrorEvent(EventType type, std::string errorCode, std::string message)
        : Event(type), _errorCode(std::move(errorCode)), _message(std::move(message)) {}

    const std::string& errorCode() const { return _errorCode; }
    const std::string& message() const { return _message; }

private:
    std::string _errorCode;
    std::string _message;
};
