#pragma once

#include "api/CallAPI.h"

// Takes one purchase unit of an item. Until the answer is there everything lies under the loading overlay, and the back
// key does nothing, so that no window misses what was granted. A failure is told to the player and changes nothing.
class CallItemGrantAPI : public CallAPI {
public:
    struct Steps {
        std::function<void()> onRequest = {}, onGranted = {};  // before the answer, and before the end
        std::function<void(bool isGranted)> onEnd = {};
    };

    // The steps are those of the owner; `checkPointId` goes with an item that opens a checkpoint.
    static void start(Owner& owner, int itemId, Steps steps, int checkPointId = -1);
    static bool isRunning() { return _runningCount > 0; }

    CallItemGrantAPI(Owner& owner, int itemId, Steps steps, int checkPointId);

    void executeComplete() override;

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    void stopWaiting();

    static inline int _runningCount = 0;
    Ref<Owner> _owner;
    Steps _steps;
};
