#pragma once

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "net/Todo.h"

// What screens and plays ask for the player's data. Outcomes arrive as events on the API itself, each followed by
// "executed". Most operations start a job, and the API passes on what that reports.
class BaseAPI : public EventDispatcher {
public:
    const Todo* latestJob() const { return _jobOrTask.get(); }
    const Todo* reportingJob() const { return _reporting; }  // whose outcome is being passed on; null for the API's own

protected:
    void _start(std::shared_ptr<Todo> job);      // listens, then executes
    void _listenTo(std::shared_ptr<Todo> task);  // for one that somebody else executes

    void _reportComplete(GameAPIEvent::Context context = nullptr, GameAPIEvent::Collection collection = {},
                         bool fromLocal = false);
    void _reportError(std::string errorCode, std::string message = {});

private:
    template <class E>
    void passOn(const Todo* job, E outcome);

    std::shared_ptr<Todo> _jobOrTask;
    const Todo* _reporting = nullptr;
};
