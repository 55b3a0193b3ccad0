#pragma once

#include <functional>
#include <optional>

#include "net/APIErrorEvent.h"
#include "platform/flow/Command.h"
#include "platform/flow/EventDispatcher.h"

// Runs a handshake and completes on its outcome, whatever that is: the next step reads which it was.
class CallAuthAPI : public Command {
public:
    CallAuthAPI(EventDispatcher& api, std::function<void()> method) : _api(api), _method(std::move(method)) {}

    bool isCompleted() const { return _isCompleted; }
    const std::optional<APIErrorEvent>& errorEvent() const { return _errorEvent; }

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    void completed();
    void failed(const APIErrorEvent& event);
    void stopListening();

    Ref<EventDispatcher> _api;
    std::function<void()> _method;
    bool _isCompleted = false;
    std::optional<APIErrorEvent> _errorEvent;
};
