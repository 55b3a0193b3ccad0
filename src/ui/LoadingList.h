#pragma once

#include "platform/flow/CommandList.h"
#include "ui/Loading.h"

// Steps for which the player waits under the loading overlay. It goes with them, also when a list around them ends early.
class LoadingList : public SerialList {
public:
    explicit LoadingList(const Ref<Owner>& owner, bool isSeenLater = false)
        : SerialList(owner), _isSeenLater(isSeenLater) {}

    void executeComplete() override {
        Loading::instance().hide();
        SerialList::executeComplete();
    }

protected:
    void _implExecute() override {
        _isSeenLater ? Loading::instance().showLater() : Loading::instance().show();
        SerialList::_implExecute();
    }
    void _implInterrupt(bool enforced) override {
        SerialList::_implInterrupt(enforced);
        Loading::instance().hide();
    }

private:
    bool _isSeenLater;
};
