#include "server/StageGoals.h"

#include <map>
#include <mutex>
#include <vector>

#include "data/Param.h"
#include "platform/data/Files.h"
#include "platform/data/Json.h"
#include "server/StageEvent.h"

namespace stageGoals {

namespace {

constexpr const char* MAP = "assets/map_stages.json";

struct Stage {
    StageGoal normal, harder;
};

// A harder variant names only what is different.
StageGoal read(const Json& stage, StageGoal goal = {}) {
    if (stage.contains("targetScore")) goal.money = stage["targetScore"].toInt();
    if (stage.contains("totalSecond")) goal.seconds = stage["totalSecond"].toInt();
    return goal;
}

std::vector<Stage> readFile(const std::filesystem::path& served, std::string_view name) {
    const Json file = Json::parse(Files(served).read(name).value_or("")).value_or(Json());
    std::vector<Stage> stages;
    for (const Json& stage : file["allStageData"].elements()) {
        const StageGoal normal = read(stage);
        stages.push_back({normal, read(stage["extraLevelVo"], normal)});
    }
    return stages;
}

// Several servers may ask at once.
Stage find(const ServerSetup& setup, std::string_view file, int level) {
    static std::mutex lock;
    static std::map<std::filesystem::path, std::vector<Stage>> files;
    const std::lock_guard guard(lock);
    std::vector<Stage>& stages = files[setup.served / file];
    if (stages.empty()) stages = readFile(setup.served, file);
    const auto place = static_cast<std::size_t>(level);
    return place < stages.size() ? stages[place] : Stage();
}

}  // namespace

StageGoal in(const ServerSetup& setup, std::string_view file, int level) {
    return find(setup, file, level).normal;
}

StageGoal of(const ServerSetup& setup, int stage) {
    if (stage >= Param::LEVELID_DIFF_EXTRA) return find(setup, MAP, stage - Param::LEVELID_DIFF_EXTRA).harder;
    const StageEvent* const event = StageEvent::ofStage(stage);
    return event ? in(setup, "assets/" + event->file(), stage - event->firstStage) : in(setup, MAP, stage);
}

}  // namespace stageGoals
