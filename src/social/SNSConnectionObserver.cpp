#include "social/SNSConnectionObserver.h"

#include "platform/flow/RunLoop.h"

SNSConnectionObserver& SNSConnectionObserver::instance() {
    static SNSConnectionObserver observer;
    return observer;
}

void SNSConnectionObserver::showDialog(Owner& owner, std::function<void()> continuation) {
    RunLoop::instance().later(owner, std::move(continuation));
}
