/*
 * Puts listeners on the dispatcher, calls the stored method, and ends the command on the first of
 * three events.
 */
#include "net/CallAuthAPI.h"

#include "net/Auther.h"

void CallAuthAPI::_implExecute() {
    _isCompleted = false;
    _errorEvent.reset();
    // With either of them missing it ends at once, with neither success nor an error noted.
    if (!_api || !_method) {
        executeComplete();
        return;
    }
    _api->addEventListener(Auther::COMPLETE, *this, &CallAuthAPI::completed);
    _api->addEventListener(APIErrorEvent::CONNECTION_FAILED, *this, &CallAuthAPI::failed);
    _api->addEventListener(APIErrorEvent::STATUS_ERROR, *this, &CallAuthAPI::failed);
    // Comes after the listeners, so that an answer given at once still finds them.
    _method();
}

void CallAuthAPI::_implInterrupt(bool) {
    stopListening();
}

void CallAuthAPI::completed() {
    _isCompleted = true;
    stopListening();
    executeComplete();
}

void CallAuthAPI::failed(const APIErrorEvent& event) {
    // A copy is kept, for the step that follows reads it after the event has gone by.
    _errorEvent.emplace(event);
    stopListening();
    executeComplete();
}

void CallAuthAPI::stopListening() {
    if (!_api) return;
    _api->removeEventListener(Auther::COMPLETE, *this, &CallAuthAPI::completed);
    _api->removeEventListener(APIErrorEvent::CONNECTION_FAILED, *this, &CallAuthAPI::failed);
    _api->removeEventListener(APIErrorEvent::STATUS_ERROR, *this, &CallAuthAPI::failed);
}
