#pragma once

#include <concepts>
#include <functional>
#include <optional>

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "platform/flow/CommandList.h"
#include "platform/flow/EventDispatcher.h"

class BaseAPI;
class Todo;

// Calls one API operation and completes on its first outcome, a failure included: whoever has asked reads which it was.
// What others have asked of the same API doesn't count.
//
//     CallAPI::start(*this, MessageAPI::getInstance(), &MessageAPI::getMessageList,
//                    [this](const CallAPI& call) { showMessages(call); });
//
// `ended` belongs to the owner, and is not called once he is gone. Where it takes the list in which it stands, too, it
// can insert what follows.
class CallAPI : public Command {
public:
    CallAPI(EventDispatcher& api, std::function<void()> method) : _api(api), _method(std::move(method)) {}

    template <class API, class Method, class Ended>
    static void start(Owner& owner, API& api, Method method, Ended ended) {
        step(owner, api, std::move(method), std::move(ended))->execute();
    }

    // For a list, or to be started later.
    template <class API, class Method, class Ended = void (*)(const CallAPI&)>
    static CommandPtr step(Owner& owner, API& api, Method method, Ended ended = [](const CallAPI&) {}) {
        return makeStep(owner, make(api, std::move(method)), withList(std::move(ended)));
    }

    // The player waits for the answer under the loading overlay, which has gone when it is read.
    template <class API, class Method, class Ended>
    static CommandPtr loadingStep(Owner& owner, bool isSeenLater, API& api, Method method, Ended ended) {
        return makeStep(owner, make(api, std::move(method)), withList(std::move(ended)), isSeenLater);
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
    using Answered = std::function<void(const CallAPI&, CommandList&)>;
    static CommandPtr makeStep(Owner& owner, const std::shared_ptr<CallAPI>& call, Answered answered,
                               std::optional<bool> isLoadingSeenLater = {});

    template <class API, class Method>
    static std::shared_ptr<CallAPI> make(API& api, Method method) {
        return std::make_shared<CallAPI>(api, [&api, method = std::move(method)] { std::invoke(method, api); });
    }
    template <class Function>
    static Answered withList(Function function) {
        if constexpr (std::invocable<Function&, const CallAPI&, CommandList&>) {
            return function;
        } else {
            return [function = std::move(function)](const CallAPI& call, CommandList&) { function(call); };
        }
    }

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
