/*
 * Keeps one pointer to the observer in charge and hands out a silent default while it is null.
 */
#include "net/ISNSConnectionObserver.h"

ISNSConnectionObserver*& ISNSConnectionObserver::current() {
    static ISNSConnectionObserver* observer = nullptr;
    return observer;
}

ISNSConnectionObserver& ISNSConnectionObserver::instance() {
    static ISNSConnectionObserver silent;
    return current() ? *current() : silent;
}

ISNSConnectionObserver::~ISNSConnectionObserver() {
    // Another observer may have taken over since, and that one has to stay.
    if (current() == this) current() = nullptr;
}

void ISNSConnectionObserver::becomeInstance() {
    current() = this;
}
