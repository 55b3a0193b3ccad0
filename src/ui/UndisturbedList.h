/*
 * Holds a touch lock around a serial list, from before its first step until it completes or is
 * interrupted.
 */
#pragma once

#include "platform/flow/CommandList.h"
#include "ui/IRootView.h"

// Steps during which no touch gets through, however they end.
class UndisturbedList : public SerialList {
public:
    UndisturbedList(Owner& owner, const CommandItems& steps) : SerialList(owner) { add(steps); }

    void executeComplete() override {
        // Given back before the base class finishes, so that whatever this sets off no longer
        // finds touches locked.
        _lock.reset();
        SerialList::executeComplete();
    }

protected:
    void _implExecute() override {
        _lock = IRootView::instance().lockTouches();
        SerialList::_implExecute();
    }
    void _implInterrupt(bool enforced) override {
        SerialList::_implInterrupt(enforced);
        _lock.reset();
    }

private:
    IRootView::TouchLock _lock;
};
