/*
 * Listens first and acts second, so that an event sent during _act() counts too.
 */
#include "devkit/ListenForDisplayEvent.h"

void ListenForDisplayEvent::_implExecute() {
    startListening();
    _isActing = true;
    _act();
    _isActing = false;
    // Covers both an event that came during _act() and a command with nothing to wait for.
    // onEvent() leaves completion to this line while _isActing is set, so it happens once.
    if (!_isListening) executeComplete();
}

void ListenForDisplayEvent::_implInterrupt(bool) {
    stopListening();
}

void ListenForDisplayEvent::startListening() {
    // Keeps a second call from adding the listener twice.
    stopListening();
    if (!_dispatcher || _type.isEmpty()) return;
    _dispatcher->addEventListener(_type, *this, &ListenForDisplayEvent::onEvent);
    _isListening = true;
}

void ListenForDisplayEvent::stopListening() {
    if (_dispatcher && _isListening) _dispatcher->removeEventListener(_type, *this, &ListenForDisplayEvent::onEvent);
    _isListening = false;
}

void ListenForDisplayEvent::onEvent(const Event& event) {
    if (!_isListening) return;  // another listener of the same event has interrupted it
    stopListening();
    _receive(event);
    if (!_isActing) executeComplete();
}
