/*
 * Runs one game against a test server and tells the diary what happens. The constructor sets the
 * clock before the server opens its database, and start() has to come before windows() can be
 * used. Time moves on through wait(), which steps the run loop and closes messages. On the way the
 * server's questions are written down, and gifts left to chance are found by comparing its counts.
 */
#include "Game.h"

#include <SQLiteCpp/Exception.h>
#include <unistd.h>

#include <algorithm>
#include <array>

#include "BadConnection.h"
#include "Counts.h"
#include "api/LifeAPI.h"
#include "data/tables/ARDatabase.h"
#include "net/ServerDialogs.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"

Game::Game(int out, std::int64_t time) : diary(out) {
    Clock::instance().setSinceEpoch(time);
    ARDatabase::instance().keepInFiles();
    _server.emplace(databaseOf(SERVER));
    server().heard = [this](std::string_view path, const Json& data) {
        if (path.starts_with("/api/")) diary.say(Diary::ASKED, Json::array({path, data}));
    };
}

void Game::worsenConnection(std::size_t questions) {
    Http::replace(std::make_unique<BadConnection>(
        server(), questions, [this](auto address, const auto& answer) { watch(address, answer); }));
}

void Game::start() {
    _game = make<Velmoran>();
    _game->start();
    // Gives up after 300 seconds of game time, so that a start that hangs is told as broken
    // instead of blocking the run.
    for (int second = 0; second < 300 && !Velmoran::initialized(); ++second) wait(1);
    if (!Velmoran::initialized()) diary.say(Diary::BROKEN, "the start doesn't end");
    wait(2);  // until the lives are back
    diary.say("begins with", LifeAPI::getInstance().getLife());
}

bool Game::hasRoomFor(const std::function<void()>& work) const {
    try {
        work();
        return true;
    } catch (const SQLite::Exception&) {
        serverDialogs::showDatabaseError();
        diary.say(Diary::TAKEN_BACK);
        return false;
    }
}

void Game::wait(int seconds) {
    const auto run = [] { RunLoop::instance().advanceMilliseconds(1000); };
    for (; seconds > 0; --seconds) {
        // An exception breaks the second off, so the loop is run a second time; if that fails too,
        // it is told again and the wait goes on.
        if (!hasRoomFor(run)) hasRoomFor(run);  // behind the message it goes on
        while (AlertDialogs::instance().current()) AlertDialogs::instance().press(0);
        // _exit skips destructors and exit handlers, so nothing is tidied up or written behind the
        // game's end.
        if (RunLoop::instance().isExiting()) _exit(0);
    }
}

// What a gift is that chance decides is first known to the server.
void Game::watch(std::string_view address, const std::function<void()>& answer) {
    constexpr std::array SURPRISES{"/scratch/play", "/weekly/display", "/facebook/sendinvite"};
    const bool isSurprise =
        std::ranges::any_of(SURPRISES, [&](std::string_view path) { return address.ends_with(path); });
    // The items are counted on both sides of answer(), so the difference is what this one question
    // has changed: from 2 to 3 gives 1.
    const Json before = isSurprise ? counts::itemsThere(server().database()) : Json();
    answer();
    if (!isSurprise) return;
    const Json now = counts::itemsThere(server().database());
    _surprise = {};
    for (const auto& [name, count] : now.members()) {
        if (count != before[name]) _surprise.adds.set(name, count.toInt() - before[name].toInt());
    }
    diary.may(_surprise);
}
