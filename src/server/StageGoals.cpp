/*
 * Tells how much money and time a stage asks for, from JSON files whose contents are shared by all
 * servers in the process. of() sends an event's stage to the file of that event and any other to
 * the map. The lists come from stagesIn(), and find() turns a number outside them into a goal of
 * zeros.
 */
#include "server/StageGoals.h"

#include <map>
#include <memory>
#include <mutex>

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
    // A file that is missing or can't be parsed counts as an empty Json instead of failing.
    const Json file = Json::parse(Files(served).read(name).value_or("")).value_or(Json());
    std::vector<Stage> stages;
    for (const Json& stage : file["allStageData"].elements()) {
        const StageGoal normal = read(stage);
        // The harder goal starts from the normal one: 300 in 60 seconds with a variant that names
        // only 450 gives 450 in 60 seconds.
        stages.push_back({normal, read(stage["extraLevelVo"], normal)});
    }
    return stages;
}

// Several servers may ask at once.
std::shared_ptr<const std::vector<Stage>> stagesIn(const ServerSetup& setup, std::string_view file) {
    static std::mutex lock;
    static std::map<std::filesystem::path, std::shared_ptr<const std::vector<Stage>>> files;
    const std::lock_guard guard(lock);
    auto& stages = files[setup.served / file];
    // An empty list is read again at the next question, so a file that turns up later is still
    // found. Whoever holds the old list keeps it alive through a shared_ptr of his own.
    if (!stages || stages->empty()) stages = std::make_shared<std::vector<Stage>>(readFile(setup.served, file));
    return stages;
}

Stage find(const std::vector<Stage>& stages, int level) {
    // A negative level becomes a huge number here and so falls outside the list.
    const auto place = static_cast<std::size_t>(level);
    return place < stages.size() ? stages[place] : Stage();
}

StageGoal onMap(const std::vector<Stage>& stages, int stage) {
    return stage < Param::LEVELID_DIFF_EXTRA ? find(stages, stage).normal
                                             : find(stages, stage - Param::LEVELID_DIFF_EXTRA).harder;
}

}  // namespace

StageGoal in(const ServerSetup& setup, std::string_view file, int level) {
    return find(*stagesIn(setup, file), level).normal;
}

StageGoal of(const ServerSetup& setup, int stage) {
    const StageEvent* const event = StageEvent::ofStage(stage);
    // Stage 2003 of the event that starts at 2000 is level 3 of its file.
    return event ? in(setup, "assets/" + event->file(), stage - event->firstStage)
                 : onMap(*stagesIn(setup, MAP), stage);
}

std::vector<int> moneyOnMap(const ServerSetup& setup, int first, int last) {
    const auto stages = stagesIn(setup, MAP);
    std::vector<int> money;
    // Both ends count, and an unknown stage adds a 0, so place i in the result belongs to stage
    // first + i.
    for (int stage = first; stage <= last; ++stage) money.push_back(onMap(*stages, stage).money);
    return money;
}

}  // namespace stageGoals
