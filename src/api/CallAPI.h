#pragma once

#include <functional>
#include <optional>

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "platform/flow/Command.h"
#include "platform/flow/EventDispatcher.h"

class BaseAPI;
class Todo;

// Calls one API operation and completes on its first outcome, a failure included: the next step reads which it was. What
// others have asked of the same API doesn't count.
class CallAPI : public Command {
public:
    CallAPI(EventDispatcher& api, std::function<void()> method) : _api(api), _method(std::move(method)) {}

    bool isCompleted() const { return _completeEvent.has_value(); }
    const std::optional<GameAPIEvent>& completeEvent() const { return _completeEvent; }
    const std::optional<GameAPIErrorEvent>& errorEvent() const { return _errorEvent; }
    std::string errorCode() const { return _errorEvent ? _errorEvent->errorCode() : std::string(); }

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    void _notifyComplete(const GameAPIEvent& event);
    void _notifyError(const GameAPIErrorEvent& event);
    void _stopListening();
    bool isOwnOutcome() const;
    const BaseAPI* baseAPI() const;

    Ref<EventDispatcher> _api;
    std::function<void()> _method;
    bool _isCalling = false;
    const Todo* _job = nullptr;  // that the call has started
    std::optional<GameAPIEvent> _completeEvent;
    std::optional<GameAPIErrorEvent> _errorEvent;
};
