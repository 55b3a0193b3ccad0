/*
 * Turns an API operation that answers by events into a command that ends with one answer.
 * _implExecute listens, then calls the method; the first outcome that isOwnOutcome accepts is
 * stored, ends the listening and completes the command. makeStep puts that command, alone or
 * inside a loading list, before a function that hands the stored answer on.
 */
#include "api/CallAPI.h"

#include "api/BaseAPI.h"
#include "devkit/CommandUtil.h"
#include "ui/LoadingList.h"

CommandPtr CallAPI::makeStep(Owner& owner, const std::shared_ptr<CallAPI>& call, Answered answered,
                             std::optional<bool> isLoadingSeenLater) {
    CommandPtr waiting = call;
    if (isLoadingSeenLater) {
        const auto loading = std::make_shared<LoadingList>(owner, *isLoadingSeenLater);
        loading->add({call});
        waiting = loading;
    }
    return CommandUtil::serial(false, owner, waiting, [call, answered = std::move(answered)](FunctionCommand& self) {
        answered(*call, *self.parent());
    });
}

void CallAPI::_implExecute() {
    _completeEvent.reset();
    _errorEvent.reset();
    // Completes with neither event stored, so isCompleted is false and errorCode is empty.
    if (!_api || !_method) {
        executeComplete();
        return;
    }
    // An API may answer inside the call.
    _api->addEventListener(GameAPIEvent::COMPLETE, *this, &CallAPI::_notifyComplete);
    _api->addEventListener(GameAPIErrorEvent::ERROR, *this, &CallAPI::_notifyError);
    const Todo* const before = baseAPI() ? baseAPI()->latestJob() : nullptr;
    _job = nullptr;
    _isCalling = true;
    _method();
    _isCalling = false;
    if (baseAPI() && baseAPI()->latestJob() != before) _job = baseAPI()->latestJob();
}

const BaseAPI* CallAPI::baseAPI() const {
    return dynamic_cast<const BaseAPI*>(_api.get());
}

// An answer inside the call counts although _job isn't known yet. If the call started no job, the
// next outcome of the API is taken; if it started job A, a report of job B is passed over.
bool CallAPI::isOwnOutcome() const {
    return _isCalling || !_job || baseAPI()->reportingJob() == _job;
}

void CallAPI::_implInterrupt(bool) {
    _stopListening();
}

void CallAPI::_notifyComplete(const GameAPIEvent& event) {
    if (!isExecuting() || !isOwnOutcome()) return;  // interrupted by another listener of the same event
    _completeEvent.emplace(event);
    _stopListening();
    executeComplete();
}

void CallAPI::_notifyError(const GameAPIErrorEvent& event) {
    if (!isExecuting() || !isOwnOutcome()) return;
    _errorEvent.emplace(event);
    _stopListening();
    executeComplete();
}

void CallAPI::_stopListening() {
    if (!_api) return;
    _api->removeEventListener(GameAPIEvent::COMPLETE, *this, &CallAPI::_notifyComplete);
    _api->removeEventListener(GameAPIErrorEvent::ERROR, *this, &CallAPI::_notifyError);
}
