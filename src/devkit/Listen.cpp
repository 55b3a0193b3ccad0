/*
 * Adds the listener before _act() runs, so that an event sent from within it is caught. The event
 * is kept before executeComplete(), for whoever reads it on completion.
 */
#include "devkit/Listen.h"

void Listen::_implExecute() {
    _event.reset();
    if (canListen()) _dispatcher->addEventListener(_type, *this, &Listen::onEvent);
    _act();
    if (!canListen()) executeComplete();
}

void Listen::_implInterrupt(bool) {
    if (_dispatcher) _dispatcher->removeEventListener(_type, *this, &Listen::onEvent);
}

void Listen::onEvent(const Event& event) {
    if (!isExecuting()) return;  // interrupted by another listener of the same event
    _dispatcher->removeEventListener(_type, *this, &Listen::onEvent);
    _event.emplace(event);
    executeComplete();
}
