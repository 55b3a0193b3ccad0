#pragma once

#include <string>

#include "data/GameError.h"
#include "platform/flow/Event.h"

// Something has failed. The code is one of `GameError` or what the server gave.
class GameErrorEvent : public Event, public IGameErrorEvent {
public:
    GameErrorEvent(EventType type, std::string errorCode, std::string message)
        : Event(type), _errorCode(std::move(errorCode)), _message(std::move(message)) {}

    const std::string& errorCode() const { return _errorCode; }
    const std::string& message() const { return _message; }

private:
    std::string _errorCode;
    std::string _message;
};
