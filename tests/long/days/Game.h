#pragma once

#include <optional>

#include "Diary.h"
#include "api/CallAPI.h"
#include "app/Velmoran.h"
#include "player/TestServer.h"

// One game between its start and its end, with the player's files. Its server lies in the same folder.
class Game : public Owner {
public:
    Game(int out, std::int64_t time);

    void worsenConnection(std::size_t questions);  // which ends the game after so many
    void start();                                  // up to the button on the title
    void wait(int seconds);

    // As the game does it outside of tests: where nothing can be kept the player is told. False then.
    bool hasRoomFor(const std::function<void()>& work) const;

    // Does something, and goes on once it has its outcome. `done` is called as soon as the game has heard of it.
    template <class API, class Method>
    bool ask(API& api, Method method, std::function<void(const CallAPI&)> done) {
        std::optional<bool> isDone;
        CallAPI::start(*this, api, method, [&](const CallAPI& call) {
            isDone = call.isCompleted();
            if (*isDone) done(call);
        });
        for (int second = 0; !isDone && second < 120; ++second) wait(1);
        if (!isDone) diary.say(Diary::BROKEN, "a question has no outcome");
        if (!isDone.value_or(false)) diary.say(Diary::UNKNOWN);
        return isDone.value_or(false);
    }
    template <class API, class Method>
    void ask(API& api, Method method, const Deed& deed) {
        diary.may(deed);
        ask(api, method, [this, deed](const CallAPI&) { diary.did(deed); });
    }

    const Deed& surprise() const { return _surprise; }  // the last gift that chance has decided
    WindowManager& windows() { return _game->rootView().windowManager(); }
    GameServer& server() { return _server->server; }

    const Diary diary;

private:
    void watch(std::string_view address, const std::function<void()>& answer);

    std::optional<TestServer> _server;
    Owned<Velmoran> _game;
    Deed _surprise;
};
