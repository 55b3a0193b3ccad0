/*
 * Asks the server for its time, sets the clock by the answer and tells the outcome to those who
 * listen to SelfStatus. getServerTime sends one job and passes its result on there. ask listens on
 * the same SelfStatus before it sends a question, so an answer to an earlier question can serve it
 * too. setClock is an ask that drops the number, since the clock has been set by then.
 */
#include "net/ServerTime.h"

#include "data/SelfStatus.h"
#include "data/ServerClock.h"
#include "data/ServerTimeContext.h"
#include "net/APIURLEnum.h"
#include "net/BaseAPIJob.h"

namespace {

class ServerTimeAPIJob : public BaseAPIJob {
public:
    ServerTimeAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::SERVER_TIME) { _needs({"time"}); }

protected:
    void _fetchedHandler(const Json& data) override {
        const std::int64_t now = data["time"].toInt64();  // a number whatever it says
        // The clock is set before the event goes out, so whoever hears COMPLETE already reads the
        // new time.
        serverClock::set(now);
        auto context = std::make_shared<ServerTimeContext>();
        context->time = static_cast<double>(now);
        _complete(std::move(context));
    }
};

// One question: what it listens to ends with the first answer.
struct Listeners {
    int told = 0, failed = 0;

    void remove() const {
        SelfStatus::getInstance().removeEventListener(told);
        SelfStatus::getInstance().removeEventListener(failed);
    }
};

}  // namespace

// Several questions may be on their way; each is answered to all who listen to the player.
void serverTime::getServerTime() {
    SelfStatus& self = SelfStatus::getInstance();
    // The parameter is taken by its own type, so the copy that goes out keeps its context or
    // error. EXECUTED follows success and failure alike.
    const auto passOn = [&self](auto outcome) {
        self.dispatchEvent(outcome);
        self.dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
    };
    const std::shared_ptr<Todo> job = make<ServerTimeAPIJob>();
    job->addEventListener(GameAPIEvent::COMPLETE, self,
                          [passOn](const Event& event) { passOn(dynamic_cast<const GameAPIEvent&>(event)); });
    job->addEventListener(GameAPIErrorEvent::ERROR, self,
                          [passOn](const Event& event) { passOn(dynamic_cast<const GameAPIErrorEvent&>(event)); });
    job->execute();
}

void serverTime::ask(Owner& owner, std::function<void(std::int64_t)> told, std::function<void()> failed) {
    SelfStatus& self = SelfStatus::getInstance();
    // Shared because both callbacks are made before the ids are known; they see the ids that are
    // filled in below.
    const auto listeners = std::make_shared<Listeners>();
    const auto hear = [listeners, told = std::move(told)](const Event& event) {
        const auto answer = dynamic_cast<const GameAPIEvent&>(event).context();
        const auto* const said = dynamic_cast<const ServerTimeContext*>(answer.get());
        // COMPLETE of another operation comes without a ServerTimeContext; then one goes on
        // listening.
        if (!said) return;
        listeners->remove();
        told(static_cast<std::int64_t>(said->time));
    };
    const auto giveUp = [listeners, failed](const Event&) {
        listeners->remove();
        failed();
    };
    listeners->told = self.addEventListener(GameAPIEvent::COMPLETE, owner, hear);
    if (failed) listeners->failed = self.addEventListener(GameAPIErrorEvent::ERROR, owner, giveUp);
    getServerTime();
}

void serverTime::setClock(Owner& owner, std::function<void()> then) {
    // Either outcome takes both listeners away first, so `then` runs once.
    ask(owner, [then](std::int64_t) { then(); }, then);
}
