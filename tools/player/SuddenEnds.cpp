#include "SuddenEnds.h"

#include <signal.h>
#include <unistd.h>

#include <chrono>
#include <map>
#include <random>
#include <set>
#include <thread>

#include "ChildProcess.h"
#include "PlayerFolder.h"
#include "ShortPlays.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/DBInitializer.h"
#include "data/tables/Update.h"
#include "net/TaskQueue.h"
#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/SavedPlay.h"
#include "puzzle/rules/cycle/SetPuzzleRetryInfoTask.h"
#include "server/LocalServer.h"

namespace {

constexpr std::int64_t LONGEST_LIFE = 250'000'000;  // nanoseconds of a processor, however busy the machine is
constexpr int RESULTS_IN_A_LIFE = 10'000;  // at most, so that no number comes twice: the server counts a play once

enum class Kind { RESULTS, UNSENT_RESULTS, ONLY_SENDS, PLAYS };

// In each eighth life hundreds of results come together, and the next one ends while it sends them.
Kind kindOf(int life) {
    if (life % 8 == 6) return Kind::UNSENT_RESULTS;
    if (life % 8 == 7) return Kind::ONLY_SENDS;
    return life % 2 == 0 ? Kind::RESULTS : Kind::PLAYS;
}

void pass() {
    RunLoop::instance().advanceFrame();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

void registerResult(int number, int out) {
    auto result = std::make_shared<LevelResultContext>();
    result->levelID = number % 20;
    result->status = LevelResultType::CLEAR;
    result->score = number * 37 % 1000 + 1;
    result->getStar = 1 + number % 3;
    result->startTime = result->endTime = number;
    ChildProcess::say(out, "try " + std::to_string(number) + " " + std::to_string(result->score));
    LevelAPI::getInstance().registerResult(result);
    ChildProcess::say(out, "kept " + std::to_string(number));
}

std::unique_ptr<LocalServer> connect(const std::string& serverApi) {
    ARDatabase::instance().keepInFiles();
    if (serverApi.empty()) return LocalServer::startIfNeeded();
    Settings::instance().set("server.api", serverApi);
    return nullptr;
}

// What every start does. A life that was at stake when the game ended is taken now.
std::unique_ptr<LocalServer> begin(std::int64_t now, const std::string& serverApi, int out) {
    auto server = connect(serverApi);
    if (!DBInitializer::makeReady()) ChildProcess::say(out, "broken");
    Clock::instance().setSinceEpoch(now);
    PlayerProgress().clearRegisterScoreFailed();  // no backup, which would bring the total past all results
    LifeAPI::getInstance().checkTempUsedLife();
    ShortPlays::countLives([out](const std::string& line) { ChildProcess::say(out, line); });
    std::make_shared<SetPuzzleRetryInfoTask>()->execute();
    return server;
}

// Results of no play that was on the screen, and many of them.
[[noreturn]] void registerResults(int number, bool isSent, int out) {
    savedPlay::remove();  // or it could be resumed, once others have ended since
    for (;; ++number) {
        registerResult(number, out);
        for (int frame = 0; isSent && frame < number * 7 % 10; ++frame) pass();
    }
}

[[noreturn]] void onlySend() {
    while (true) pass();
}

// One life of the game: it starts, now and then with another map, sends what is left in the queue, and plays.
[[noreturn]] void live(int life, std::int64_t now, const std::string& serverApi, int out) {
    const auto server = begin(now, serverApi, out);
    if (life % 5 == 0) {
        Update().update({}, {{"json_version", "older"}});
        if (!DBInitializer::makeReady()) ChildProcess::say(out, "broken");
    }
    TaskQueue::getInstance().fromByOffline();
    const Kind kind = kindOf(life);
    if (kind == Kind::ONLY_SENDS) onlySend();
    if (kind != Kind::PLAYS && !PuzzleRetryInfo::enabled()) {
        registerResults((life + 1) * RESULTS_IN_A_LIFE, kind == Kind::RESULTS, out);
    }
    ShortPlays(life, [out](const std::string& line) { ChildProcess::say(out, line); }).play();
}

void sendAll() {
    for (int wait = 0; TaskQueue::getTaskNum() > 0 && wait < 60'000; ++wait) {
        if (wait % 1000 == 0) TaskQueue::getInstance().fromByOffline();
        pass();
    }
}

// The first life ends by itself, too. From then on the server knows the player; to one who is new it has nothing to say, and
// the game would tell it the total of all plays in place of each.
[[noreturn]] void introduce(std::int64_t now, const std::string& serverApi, int out) {
    const auto server = begin(now, serverApi, out);
    registerResult(1, out);
    sendAll();
    _exit(0);
}

// The last life ends by itself, once the server knows everything.
[[noreturn]] void finish(std::int64_t now, const std::string& serverApi, int out) {
    const auto server = begin(now, serverApi, out);
    if (PuzzleRetryInfo::enabled()) {
        ShortPlays(0, [out](const std::string& line) { ChildProcess::say(out, line); }).playOnce();
    }
    sendAll();
    ChildProcess::say(out, "left " + std::to_string(TaskQueue::getTaskNum()));
    ChildProcess::say(out, "total " + std::to_string(SelfStatus::getInstance().fetch().totalScore));
    _exit(0);
}

// Looks again and again, for as long as even a busy machine may need.
template <class Condition>
void waitUntil(Condition isReached) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    while (!isReached() && std::chrono::steady_clock::now() < end) {
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
}

void endAfter(const ChildProcess& life, std::int64_t nanoseconds) {
    clockid_t clock{};
    timespec spent{};
    waitUntil([&] {
        if (clock_getcpuclockid(life.process, &clock) != 0 || clock_gettime(clock, &spent) != 0) return true;
        return spent.tv_sec * 1'000'000'000 + spent.tv_nsec >= nanoseconds;
    });
    kill(life.process, SIGKILL);
}

[[noreturn]] void serve(const std::filesystem::path& folder) {
    const LocalServer server(folder, ServerSetup::fromSettings());
    while (true) pause();
}

std::string apiOf(const std::filesystem::path& folder) {
    waitUntil([&] { return !LocalServer::apiIn(folder).empty(); });
    return LocalServer::apiIn(folder);
}

// What the player was told, as the lines say it.
struct Told {
    std::map<std::int64_t, int> tried;  // with their scores
    std::map<std::int64_t, int> cost;   // in lives
    std::set<std::int64_t> kept;
    std::map<std::string, std::string> last;
    std::int64_t reopened = 0;  // a play that was won or given up
    bool isBroken = false;

    // Each life begins a minute after the last play, so that no two plays begin at the same time.
    std::int64_t now() const {
        constexpr std::int64_t MINUTE = 60'000;
        return std::max(Clock::instance().sinceEpoch(), tried.empty() ? 0 : tried.rbegin()->first + MINUTE);
    }

    void add(const std::string& text) {
        for (std::size_t begin = 0, end; (end = text.find('\n', begin)) != text.npos; begin = end + 1) {
            const std::string line = text.substr(begin, end - begin);
            const std::string word = line.substr(0, line.find(' ')),
                              rest = line.substr(std::min(word.size() + 1, line.size()));
            isBroken |= word == "broken";
            last[word] = rest;
            const std::int64_t play = std::strtoll((word == "lost" ? last["try"] : rest).c_str(), nullptr, 10);
            if (word == "try") tried[play] = std::stoi(rest.substr(rest.find(' ')));
            if (word == "kept") kept.insert(play);
            if (word == "lost") cost[play] += std::stoi(rest);
            if (word == "open" && (kept.contains(play) || cost[play] > 0)) reopened = play;
        }
    }
};

std::string compare(const Told& told, const std::filesystem::path& serverFolder) {
    if (told.reopened) return "play " + std::to_string(told.reopened) + " was over and goes on";
    if (told.last.at("left") != "0") return told.last.at("left") + " results never reach the server";
    SqlDatabase server(serverFolder / "server.db", 2000);
    std::int64_t sum = 0;
    std::set<std::int64_t> counted;
    for (const Json& row : server.rows("SELECT start_time FROM plays")) counted.insert(row["start_time"].toInt64());
    for (const std::int64_t play : told.kept) {
        if (!counted.contains(play)) return "result " + std::to_string(play) + " is lost";
    }
    for (const std::int64_t play : counted) {
        const auto tried = told.tried.find(play);
        if (tried == told.tried.end()) return "result " + std::to_string(play) + " comes from nowhere";
        sum += tried->second;
    }
    const std::string total = std::to_string(sum);
    const std::string there = server.value("SELECT value FROM players WHERE name = 'total_score'").toText();
    if (there != total) return "the server counts " + there + " in place of " + total;
    for (const auto& [play, lives] : told.cost) {
        if (lives > (told.kept.contains(play) ? 0 : 1)) {
            return "play " + std::to_string(play) + " cost " + std::to_string(lives) + " lives";
        }
    }
    if (told.last.at("total") != total) return "the game counts " + told.last.at("total") + " in place of " + total;
    return "";
}

}  // namespace

std::string SuddenEnds::run() {
    const PlayerFolder folder;
    const std::filesystem::path serverFolder = Files::player().folder() / (isServerInside ? "server" : "game_server");
    std::string api;
    ChildProcess server;
    if (!isServerInside) {
        server = ChildProcess::start([&](int) { serve(serverFolder); });
        api = apiOf(serverFolder);
    }
    std::mt19937 chance(seed);
    Told told;
    told.add(ChildProcess::start([&](int out) { introduce(told.now(), api, out); }).readAll());
    for (int end = 0; end < count && !told.isBroken; ++end) {
        const ChildProcess game = ChildProcess::start([&](int out) { live(end, told.now(), api, out); });
        endAfter(game, chance() % (kindOf(end) == Kind::PLAYS ? 6 * LONGEST_LIFE : LONGEST_LIFE));
        told.add(game.readAll());
    }
    told.add(ChildProcess::start([&](int out) { finish(told.now(), api, out); }).readAll());
    if (!isServerInside) {
        kill(server.process, SIGTERM);
        server.readAll();
    }
    results = static_cast<int>(told.kept.size());
    return told.isBroken ? "a start failed" : compare(told, serverFolder);
}
