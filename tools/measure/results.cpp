#include <algorithm>
#include <filesystem>
#include <thread>

#include "Figure.h"
#include "app/Content.h"
#include "data/tables/ARDatabase.h"
#include "data/tables/DBInitializer.h"
#include "data/tables/OffLineQueue.h"
#include "net/RegisterScoreTask.h"
#include "net/TaskQueue.h"
#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"
#include "player/NewPlayer.h"
#include "server/LocalServer.h"

namespace {

// A player whose databases lie on the disk, as a person's do.
class PlayerOnDisk {
public:
    PlayerOnDisk() : _before(Files::player().folder()) {
        std::string name = (std::filesystem::temp_directory_path() / "results-XXXXXX").string();
        Files::player().setFolder(_folder = mkdtemp(name.data()));
        loadContent();
        ARDatabase::instance().keepInFiles();
        DBInitializer::makeReady();
    }
    ~PlayerOnDisk() {
        newPlayer::begin();
        Files::player().setFolder(_before);
        std::error_code error;
        std::filesystem::remove_all(_folder, error);
    }

private:
    std::filesystem::path _before, _folder;
};

void execute(std::shared_ptr<LevelResultContext> result) {
    const std::shared_ptr<Todo> task = make<RegisterScoreTask>(std::move(result));
    task->execute();
}

// As tasks note them when nobody answers.
void fillQueue(int results) {
    static int number = 0;
    execute(std::make_shared<LevelResultContext>());
    const Json first = OffLineQueue().findone();
    Json task = *Json::parse(first["task"].toText());
    Json context = *Json::parse(task["context"].toText());
    ARModel::Transaction transaction;
    for (int i = 1; i < results; ++i) {
        context.set("stage", std::to_string(i % 600));
        context.set("start_time", ++number);
        task.set("context", context.write());
        OffLineQueue::add(first["task_name"].toText(), task);
    }
    transaction.release();
}

std::shared_ptr<LevelResultContext> result(int number) {
    auto result = std::make_shared<LevelResultContext>();
    result->levelID = number % 600;
    result->status = LevelResultType::CLEAR;
    result->score = 10'000;
    result->getStar = 2;
    result->startTime = 1'000'000 + number;
    result->endTime = 2'000'000 + number;
    return result;
}

const Figure REGISTER("what registering a result costs its frame", 4, "ms", [] {
    const PlayerOnDisk player;
    int number = 0;
    return millisecondsOf([&] { execute(result(++number)); }, 20);
});

double longestFrameOfReplay() {
    fillQueue(1000);
    TaskQueue::getInstance().fromByOffline();
    double longest = 0;
    while (TaskQueue::getTaskNum() > 0) {
        longest = std::max(longest, millisecondsOf([] { RunLoop::instance().advanceFrame(); }, 1));
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return longest;
}

// The server is the one inside the game, on a thread of its own. Other programs only ever add to a frame, so the best of
// some replays counts.
const Figure REPLAY("longest frame while 1,000 queued results are sent", 1000.0 / 60, "ms", [] {
    const PlayerOnDisk player;
    Settings::instance().set("server.api", "");
    const auto server = LocalServer::startIfNeeded();
    return std::min({longestFrameOfReplay(), longestFrameOfReplay(), longestFrameOfReplay()});
});

}  // namespace
