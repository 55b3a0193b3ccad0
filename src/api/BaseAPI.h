#pragma once

#include "api/GameAPIErrorEvent.h"
#include "api/GameAPIEvent.h"
#include "platform/flow/EventDispatcher.h"

// What screens and plays ask for the player's data. Outcomes arrive as events on the API itself, each followed by
// "executed".
class BaseAPI : public EventDispatcher {
protected:
    void _reportComplete(std::shared_ptr<IContext> context = nullptr);
    void _reportError(std::string errorCode);
};
