#pragma once

#include <functional>
#include <optional>

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "platform/flow/Command.h"
#include "platform/flow/EventDispatcher.h"

class BaseAPI;
class Todo;

// Calls one API operation and completes on its first outcome, a failure included: the next step reads which it was.
// What others have asked of the same API doesn't count.
//
//     CallAPI::start(*this, MessageAPI::getInstance(), [](MessageAPI& api) { api.getMessageList(); },
//                    [this](const CallAPI& call) { showMessages(call); });
class CallAPI : public Command {
public:
    CallAPI(EventDispatcher& api, std::function<void()> method) : _api(api), _method(std::move(method)) {}

    // Calls it now. `ended` belongs to the owner, and is not called once he is gone.
    template <class API, class Method>
    static void start(Owner& owner, API& api, Method method, std::function<void(const CallAPI&)> ended) {
        startNow(owner, std::make_shared<CallAPI>(api, [&api, method = std::move(method)] { method(api); }),
                 std::move(ended));
    }

    bool isCompleted() const { return _completeEvent.has_value(); }
    const std::optional<GameAPIEvent>& completeEvent() const { return _completeEvent; }
    const std::optional<GameAPIErrorEvent>& errorEvent() const { return _errorEvent; }
    std::string errorCode() const { return _errorEvent ? _errorEvent->errorCode() : std::string(); }

    // The record that the operation gave; null after a failure, or when it is of another kind.
    template <class Context>
    std::shared_ptr<Context> context() const {
        return _completeEvent ? std::dynamic_pointer_cast<Context>(_completeEvent->context()) : nullptr;
    }
    // The records of one kind in the list that it gave.
    template <class Context>
    std::vector<Context> collection() const {
        std::vector<Context> records;
        if (!_completeEvent) return records;
        for (const auto& record : _completeEvent->collection()) {
            if (const auto* const one = dynamic_cast<const Context*>(record.get())) records.push_back(*one);
        }
        return records;
    }

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    static void startNow(Owner& owner, const std::shared_ptr<CallAPI>& call, std::function<void(const CallAPI&)> ended);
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
