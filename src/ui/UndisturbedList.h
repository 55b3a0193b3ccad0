#pragma once

#include "platform/flow/CommandList.h"
#include "ui/IRootView.h"

// Steps during which no touch gets through, however they end. What follows them at once comes before anything that has
// waited for their end.
class UndisturbedList : public SerialList {
public:
    UndisturbedList(Owner& owner, const CommandItems& steps) : SerialList(owner) { add(steps); }

    void executeComplete() override {
        const IRootView::TouchLock lock = std::move(_lock);
        SerialList::executeComplete();
    }

protected:
    void _implExecute() override {
        _lock = IRootView::instance().lockTouches();
        SerialList::_implExecute();
    }
    void _implInterrupt(bool enforced) override {
        const IRootView::TouchLock lock = std::move(_lock);
        SerialList::_implInterrupt(enforced);
    }

private:
    IRootView::TouchLock _lock;
};
