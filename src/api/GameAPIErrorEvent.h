/*
 * An event whose type is fixed to `ERROR`, so listeners tell one failure from another by
 * `errorCode()`.
 */
#pragma once

#include <string>

#include "platform/flow/Event.h"

// An API operation has failed.
class GameAPIErrorEvent : public Event {
public:
    static inline const EventType ERROR{"connection_failed"};

    explicit GameAPIErrorEvent(std::string errorCode) : Event(ERROR), _errorCode(std::move(errorCode)) {}

    const std::string& errorCode() const { return _errorCode; }

private:
    std::string _errorCode;
};
