#pragma once

#include <vector>

#include "net/BaseTask.h"

// Sends again what the server has not heard of: the newest first, one after another. It reports "complete" and
// "executed" when all had their turn.
class TaskQueue : public EventDispatcher {
public:
    static TaskQueue& getInstance();

    void fromByOffline();  // asked again while it runs, it goes through the queue once more

    static int getTaskNum();
    static bool isAllTold();  // also of the plays that have ended

private:
    static constexpr int ROWS_AT_ONCE = 100;  // are taken out of the file

    TaskQueue() = default;
    void over();
    void next();

    std::vector<int> _rows;  // still to send, the newest last
    bool _isRunning = false;
    bool _isAskedAgain = false;
};
