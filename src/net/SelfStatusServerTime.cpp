/*
 * Asks the server for its time and reports the outcome through events of SelfStatus. Each call
 * makes a question of its own, with its own connecter, which stays in the list until it ends. An
 * answer gives COMPLETE with the time, a failure an error event, and EXECUTED follows either.
 */
#include <algorithm>
#include <vector>

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "data/SelfStatus.h"
#include "data/ServerTimeContext.h"
#include "net/APIConnecter.h"
#include "net/APIURLEnum.h"

namespace {

// One question for the time. Several may be on their way, and each is answered to all who listen to the player.
class TimeQuestion : public Owner {
public:
    static void ask() {
        // Goes into the list before it starts, or an end that came at once would find nothing
        // there to remove.
        open().push_back(make<TimeQuestion>());
        open().back()->start();
    }

private:
    static std::vector<Owned<TimeQuestion>>& open() {
        static std::vector<Owned<TimeQuestion>> all;
        return all;
    }

    void start() {
        _connecter.addEventListener(APIConnecter::COMPLETE, *this, &TimeQuestion::answered);
        _connecter.addEventListener(APIErrorEvent::CONNECTION_FAILED, *this, &TimeQuestion::failed);
        _connecter.addEventListener(APIErrorEvent::STATUS_ERROR, *this, &TimeQuestion::failed);
        _connecter.getData(APIURLEnum::SERVER_TIME);
    }

    void answered() {
        auto context = std::make_shared<ServerTimeContext>();
        context->time = _connecter.res()["data"]["time"].toNumber();
        end(GameAPIEvent(GameAPIEvent::COMPLETE, std::move(context)));
    }
    void failed(const APIErrorEvent& error) { end(GameAPIErrorEvent(error.errorCode(), {}, error.message())); }

    void end(Event&& outcome) {
        // The list owns the question, so this object may be gone after this line. What follows
        // uses no member, only `outcome`, which lives in the calling method.
        std::erase_if(open(), [this](const auto& question) { return question.get() == this; });
        SelfStatus::getInstance().dispatchEvent(outcome);
        SelfStatus::getInstance().dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
    }

    APIConnecter _connecter;
};

}  // namespace

void SelfStatus::getServerTime() {
    TimeQuestion::ask();
}
