#include "api/CallAPI.h"

void CallAPI::_implExecute() {
    _completeEvent.reset();
    _errorEvent.reset();
    if (!_api || !_method) {
        executeComplete();
        return;
    }
    // An API may answer inside the call.
    _api->addEventListener(GameAPIEvent::COMPLETE, *this, &CallAPI::_notifyComplete);
    _api->addEventListener(GameAPIErrorEvent::ERROR, *this, &CallAPI::_notifyError);
    _method();
}

void CallAPI::_implInterrupt(bool) {
    _stopListening();
}

void CallAPI::_notifyComplete(const GameAPIEvent& event) {
    if (!isExecuting()) return;  // interrupted by another listener of the same event
    _completeEvent.emplace(event);
    _stopListening();
    executeComplete();
}

void CallAPI::_notifyError(const GameAPIErrorEvent& event) {
    if (!isExecuting()) return;
    _errorEvent.emplace(event);
    _stopListening();
    executeComplete();
}

void CallAPI::_stopListening() {
    if (!_api) return;
    _api->removeEventListener(GameAPIEvent::COMPLETE, *this, &CallAPI::_notifyComplete);
    _api->removeEventListener(GameAPIErrorEvent::ERROR, *this, &CallAPI::_notifyError);
}
