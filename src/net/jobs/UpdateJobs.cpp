/*
 * Merges the server's news about the game into the local tables and fetches the stage file that
 * they name. UpdateAPIJob reads the player's Update row, and keepState() changes that copy and the
 * table side by side; items, friends and events follow, and the merged copy is handed on. The name
 * of a new stage file goes only into the copy. The table gets it from FetchUpdateJsonAPIJob once
 * the file is written, so a fetch that fails leaves the old name in force.
 */
#include "net/jobs/UpdateJobs.h"

#include <algorithm>

#include "data/AppConfig.h"
#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "data/ServerClock.h"
#include "data/SpecialStageInfoContext.h"
#include "data/StageFiles.h"
#include "data/tables/Item.h"
#include "data/tables/SpecialStageInfo.h"
#include "data/tables/Update.h"
#include "data/tables/User.h"
#include "net/APIDebug.h"
#include "net/APIURLEnum.h"
#include "platform/data/Escape.h"
#include "platform/flow/Clock.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/TempLevelDao.h"

namespace {

// Keys of the answer that go into the columns of the same name as they are.
constexpr auto TEXTS = {"master_manifest", "event_ticker", "scratch_ticker", "weekly_mission_ticker",
                        "specialstage_ticker"};
constexpr auto TIMES = {"free_item_start_time", "free_item_end_time"};

// Applies the answer to the player's row, and to what was read from it before.
void keepState(const Json& answer, Json& state, UpdateContxt& update) {
    Json::Members row{{"latest_synced", Clock::instance().sinceEpoch() / 1000}, {"synced", 1}};
    // Changes the copy and the coming write together. What skips this helper reaches only one of
    // them: gamedata only the copy, force_update and latest_update only the table.
    const auto set = [&](const std::string& column, Json value) {
        state.set(column, value);
        row.emplace_back(column, std::move(value));
    };
    // Only a version above the running one counts. An equal or lower one neither raises the flag
    // nor touches the column.
    if (const std::string version = answer["force_update"].toText();
        Update::numberOf(AppConfig::VERSION) < Update::numberOf(version)) {
        row.emplace_back("force_update", version);
        update.hasUpdate = true;
    }
    // With "a" in the row and "b" in the answer, the copy gets last_gamedata "a" and gamedata "b".
    // The table still says "a", so the flag is raised again at each update until "b" has been
    // stored.
    if (const std::string file = answer["gamedata"].toText(); !file.empty() && file != state["gamedata"].toText()) {
        // The row learns of it when the file is there.
        state.set("last_gamedata", state["gamedata"].toText());
        state.set("gamedata", file);
        update.hasLevelDataUpdate = true;
    }
    // When it is missing the column keeps its value, whereas the two statuses below fall back to
    // "N".
    if (answer.contains("latest_update")) row.emplace_back("latest_update", answer["latest_update"].toText());
    set("event_status", answer.contains("event_status") ? answer["event_status"].toText() : "N");
    set("event_id", answer["event_id"].toText());
    set("weekly_mission_status",
        answer.contains("weekly_mission_status") ? answer["weekly_mission_status"].toText() : "N");
    // A ticker or time that the answer lacks keeps its old value, in the copy as well as in the
    // table.
    for (const char* key : TEXTS) {
        if (answer.contains(key)) set(key, answer[key].toText());
    }
    for (const char* key : TIMES) {
        if (answer.contains(key)) set(key, answer[key].toInt64());
    }
    if (answer.contains("specialstage_list")) {
        UpdateContxt events;
        // Sent through a context of its own, so that the list gets the form in which toObject()
        // writes this column.
        events.specialStageIDList = UpdateContxt::getSpecialIDListFromArray(answer["specialstage_list"]);
        set("specialstage_id_list", events.toObject()["specialstage_id_list"]);
    }
    Update().update({{"memid", SelfStatus::getInstance().memid()}}, row);
}

void keepItems(const Json& items) {
    std::vector<ItemContext> told;
    for (const Json& element : items.elements()) told.push_back(ItemContext().fromObject(element));
    Item::takeCounts(told);
    // Marked as synced only after the counts have been taken over.
    for (const ItemContext& item : told) Item().update({{"item_id", item.id}}, {{"synced", 1}});
}

// Passes no fbid, twid or picture, so this answer brings no change to the links; those come with
// the friends request.
void keepFriends(const Json& friends) {
    for (const Json& element : friends.elements()) {
        const UserContext told = UserContext().fromObject(element);
        User::keepFriend(escapeText(told.memid), {{"progress", told.progress},
                                                  {"total_score", told.totalScore},
                                                  {"nickname", escapeText(told.nickname)},
                                                  {"total_stars", told.totalStars},
                                                  {"life_present", told.lifePresent ? 1 : 0},
                                                  {"life_request", told.lifeRequest ? 1 : 0},
                                                  {"help_present", told.helpPresent ? 1 : 0},
                                                  {"synced", 1}});
    }
}

void keepEvents(const Json& events) {
    for (const Json& element : events.elements()) {
        const SpecialStageInfoContext event = SpecialStageInfoContext().fromObject(element);
        // No changed row means that the event is not known yet, and then the full set of columns
        // is inserted. A known event gets only those of toUpdatebject().
        if (SpecialStageInfo().update({{"event_id", event.eventID}}, event.toUpdatebject().members()) == 0) {
            SpecialStageInfo().insert(event.toObject().members());
        }
    }
}

}  // namespace

UpdateAPIJob::UpdateAPIJob(std::function<void()> whenAnswered)
    : BaseAPIJob(Send::GET, APIURLEnum::UPDATE,
                 Json::object({{"request_friend", false}, {"request_each_stage", false}})),
      _whenAnswered(std::move(whenAnswered)) {
    _needs();
}

void UpdateAPIJob::_fetchedHandler(const Json& data) {
    const std::string& memid = SelfStatus::getInstance().memid();
    Json state = Update().findone({{"memid", memid}});
    // keepState() only updates, which would change nothing without a row. So one is inserted first
    // and read back, to start from the values that the table gives it.
    if (state.isNull()) {
        Update().insert({{"memid", memid}});
        state = Update().findone({{"memid", memid}});
    }
    auto update = std::make_shared<UpdateContxt>();
    keepState(data, state, *update);
    keepItems(data["remain_items"]);
    keepFriends(data["friends"]);
    keepEvents(data["specialstage_list"]);
    if (data.contains("current_time")) serverClock::set(data["current_time"].toInt64());

    // Put aside because fromObject() fills the same context from the row, while these two flags
    // come from the comparisons in keepState().
    const UpdateContxt flags = *update;
    update->fromObject(state);
    update->hasUpdate = flags.hasUpdate;
    update->hasLevelDataUpdate = flags.hasLevelDataUpdate;
    update->storeUrl = data["store_url"].toText();
    // Called when the tables and the server clock are up to date, but before the job completes.
    if (_whenAnswered) _whenAnswered();
    // A conflict only prevents the completion; what the answer brought has been stored by now.
    if (!_failsForConflict(data)) _complete(update);
}

FetchUpdateJsonAPIJob::FetchUpdateJsonAPIJob(std::string fileName, std::string lastFileName, Progress progress)
    : FetchStagesAPIJob(std::move(fileName), std::move(progress)), _lastFileName(std::move(lastFileName)) {}

// A test run plays the stages that the game brings.
void FetchUpdateJsonAPIJob::execute(bool fromOffLine) {
    if (!APIDebug::isTestRun()) return FetchStagesAPIJob::execute(fromOffLine);
    // Nothing is sent in a test run: the built-in stages are loaded, the earlier file is removed
    // and the completion is dispatched inside this call.
    TempLevelDao::initialize(LevelDao::builtInFile());
    stageFiles::remove(_lastFileName);
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE));
}

// It is fetched at each update, and nearly always the same.
bool FetchUpdateJsonAPIJob::_isKept(const std::string& content) const {
    const auto state = Update::getCtx(SelfStatus::getInstance().memid());
    // The name alone is not enough, since the content under it may have changed or the file may be
    // gone. Both the row and the stored content have to match.
    return state && state->gamedata == _fileName && stageFiles::read(_fileName) == content;
}

bool FetchUpdateJsonAPIJob::_keep(const Json&, const std::string& content) {
    // The order matters: write the file, name it in the row, then remove the old one. If writing
    // fails, the row still names the old file, which is still there.
    if (!stageFiles::write(_fileName, content)) return false;
    Update().update({{"memid", SelfStatus::getInstance().memid()}},
                    {{"gamedata", _fileName}, {"last_gamedata", _lastFileName}});
    // With equal names, removing the old file would delete the one just written.
    if (_lastFileName != _fileName) stageFiles::remove(_lastFileName);
    TempLevelDao::initialize(content);
    return true;
}
