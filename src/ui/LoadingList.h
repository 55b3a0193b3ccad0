#pragma once

#include "platform/flow/CommandList.h"
#include "ui/Loading.h"

// Steps for which the player waits under the loading overlay. It goes with them, also when a list around them ends early.
class LoadingList : public SerialList {
public:
    explicit LoadingList(const Ref<Owner>& owner, bool isSeenLater = false)
        : SerialList(owner), _isSeenLater(isSeenLater) {}

    void executeComplete() override {
        _wait.end();
        SerialList::executeComplete();
    }

protected:
    void _implExecute() override {
        _wait.begin(_isSeenLater);
        SerialList::_implExecute();
    }
    void _implInterrupt(bool enforced) override {
        SerialList::_implInterrupt(enforced);
        _wait.end();
    }

private:
    bool _isSeenLater;
    Loading::Wait _wait;
};
