#pragma once

#include <memory>

#include "platform/flow/EventDispatcher.h"

// Something to do with the server: a job, which is done once, or a task, which can wait in the queue. It keeps itself
// alive until it is over. Make it with `make`, since it may end inside its own callback.
class Todo : public EventDispatcher, public std::enable_shared_from_this<Todo> {
public:
    // Outcomes may come inside the call, so listen first. `fromOffLine` is true for what comes out of the queue.
    virtual void execute(bool fromOffLine = false) = 0;

protected:
    void _begin();  // from now on it is kept alive
    void _end();
};
