#pragma once

#include "data/ServerClock.h"
#include "net/DailyRoutineManager.h"
#include "platform/flow/Command.h"

// The server's time is asked for again whenever the game comes to the front, even by the very click that a window waits
// for. Until the answer is there nobody knows which events are on.
class WaitForServerTime : public Command {
protected:
    void _implExecute() override {
        if (serverClock::isKnown()) return executeComplete();
        DailyRoutineManager::instance().getServerTime([self = std::weak_ptr<Command>(weak_from_this())] {
            const CommandPtr command = self.lock();
            if (command && command->isExecuting()) command->executeComplete();
        });
    }
};
