/*
 * Relays the outcome of a job as an event of the API itself and sends EXECUTED after it, while
 * _reporting names the job, so that a listener can tell whose answer it hears.
 */
#include "api/BaseAPI.h"

void BaseAPI::_start(std::shared_ptr<Todo> job) {
    _listenTo(job);
    job->execute();  // a listener of its outcome may start the next one meanwhile
}

void BaseAPI::_listenTo(std::shared_ptr<Todo> task) {
    // Taken before the move empties task. The listeners hold this raw pointer, as a shared one
    // would have the job keep itself alive.
    Todo* const job = task.get();
    _jobOrTask = std::move(task);
    job->addEventListener(GameAPIEvent::COMPLETE, *this,
                          [this, job](const Event& event) { passOn(job, dynamic_cast<const GameAPIEvent&>(event)); });
    job->addEventListener(GameAPIErrorEvent::ERROR, *this, [this, job](const Event& event) {
        passOn(job, dynamic_cast<const GameAPIErrorEvent&>(event));
    });
}

template <class E>
void BaseAPI::passOn(const Todo* job, E outcome) {
    // A listener may cause another outcome to be passed on inside this dispatch, so the outer
    // value comes back afterwards.
    const Todo* const outer = std::exchange(_reporting, job);
    dispatchEvent(outcome);
    dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
    _reporting = outer;
}

void BaseAPI::_reportComplete(GameAPIEvent::Context context, GameAPIEvent::Collection collection, bool fromLocal) {
    passOn(nullptr, GameAPIEvent(GameAPIEvent::COMPLETE, std::move(context), std::move(collection), fromLocal));
}

void BaseAPI::_reportError(std::string errorCode, std::string message) {
    passOn(nullptr, GameAPIErrorEvent(std::move(errorCode), {}, std::move(message)));
}
